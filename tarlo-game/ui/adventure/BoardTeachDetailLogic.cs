namespace TarloGame;

public partial class BoardTeachDetailData
{
    /// <summary>0 walks through all that is new.</summary>
    public int teachId;
}

/// <summary>Explains one rule, or one after the other all that are new.</summary>
public partial class BoardTeachDetailLogic
{
    public override void onShow()
    {
        base.onShow();
        refreshInfo(showData.teachId);
        model.nextBtn.setClick(_ =>
        {
            if (AdventureSystemUtils.getNoLookTeachCount() == 0)
                dispose(-1);
            else
                refreshInfo(0);
        });
    }

    private void refreshInfo(int teachId)
    {
        if (teachId < 1)
        {
            teachId = AdventureSystemUtils.getNoLookTeachID();
            EventLookNewAdventureTeachData.create(teachId).dispatch();
        }
        if (GTeachConfig.getG(teachId) is { } row)
            (model.titleLb.text, model.desLb.text, model.imgLoader.url) = (row.describe, row.text, row.ImgUrl);
        model.nextBtn.title = AdventureSystemUtils.getNoLookTeachCount() == 0 ? "知道了" : "下一条";
    }
}
