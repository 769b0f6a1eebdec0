namespace TarloGame;

public partial class BoardSpriteBatchReleaseData
{
    public int eleType;
}

/// <summary>Releases all unprotected sprites of the chosen rarities.</summary>
public partial class BoardSpriteBatchReleaseLogic
{
    private readonly IntList qualityList = new();

    public override void onShow()
    {
        base.onShow();
        ItemSpriteBatchRelease[] itemList = [model.qualityDBtn, model.qualityCBtn, model.qualityBBtn, model.qualityABtn];
        for (int i = 0; i < itemList.Length; i++)
        {
            ItemSpriteBatchRelease item = itemList[i];
            item.pressEffect = item.pressEffectSelected = true;
            item.qualityLoader.url = GRareTypeConfig.getG(i + 1)?.iconUrl ?? "";
            item.onChanged.set(_ => onQualityBtn(item));
        }
        model.okBtn.setClick(_ => onOkBtn());
    }

    private void onQualityBtn(ItemSpriteBatchRelease item)
    {
        int rare = int.Parse(item.data, System.Globalization.CultureInfo.InvariantCulture);
        if (item.selected)
            qualityList.add(rare);
        else if (qualityList.contains(rare))
            qualityList.remove(qualityList.indexOf(rare));
    }

    private void onOkBtn()
    {
        if (qualityList.isEmpty())
        {
            TopTextInfoLogic.show("至少选择一个品质");
            return;
        }
        EventSpriteBatchReleaseData.create(showData.eleType, qualityList).dispatch();
        dispose(-1);
    }
}
