namespace TarloGame;

public partial class BoardSpriteBatchReleaseData
{
    public int eleType;
}

/// <summary>Releases all unprotected sprites of the chosen rarities.</summary>
public partial class BoardSpriteBatchReleaseLogic
{
    private readonly IntList _chosen = new();

    public override void onShow()
    {
        base.onShow();
        ItemSpriteBatchRelease[] items = [model.qualityDBtn, model.qualityCBtn, model.qualityBBtn, model.qualityABtn];
        for (int i = 0; i < items.Length; i++)
        {
            ItemSpriteBatchRelease item = items[i];
            int rare = int.Parse(item.data, System.Globalization.CultureInfo.InvariantCulture);
            item.pressEffect = item.pressEffectSelected = true;
            item.qualityLoader.url = GRareTypeConfig.getG(i + 1)?.iconUrl ?? "";
            item.onChanged.set(_ =>
            {
                if (item.selected)
                    _chosen.add(rare);
                else if (_chosen.contains(rare))
                    _chosen.remove(_chosen.indexOf(rare));
            });
        }
        model.okBtn.setClick(_ => release());
    }

    private void release()
    {
        if (_chosen.isEmpty())
        {
            TopTextInfoLogic.show("至少选择一个品质");
            return;
        }
        EventSpriteBatchReleaseData.create(showData.eleType, _chosen).dispatch();
        dispose(-1);
    }
}
