using Tarlo.Toolkit;

namespace TarloGame;

public partial class TopTextInfoData
{
    /// <summary>May hold "$1", "$2" …</summary>
    public string info = "";
    public string[]? paramsArr;
}

/// <summary>A notice that floats by; a new one replaces it.</summary>
public partial class TopTextInfoLogic
{
    public static int show(string info) => show(new TopTextInfoData { info = info }, null);

    /// <summary>Tells why something can't be done, and sounds like it.</summary>
    /// <param name="values">For "$1", "$2" …</param>
    public static void refuse(string reason, params string[] values)
    {
        Stage.answerTap(Stage.refuseSound);
        show(new TopTextInfoData { info = reason, paramsArr = values }, null);
    }

    public override void onLoadStart() => dispose(-1);

    public override void onShow()
    {
        base.onShow();
        (model.codeLb.text, model.info.text) = ServiceErrors.split(showData.info);
        if (showData.paramsArr != null)
            model.info.setTextParams(showData.paramsArr);
        place();
        model.show.play(dispose);
    }

    public override void onUpdate(int delay)
    {
        base.onUpdate(delay);
        place();
    }

    /// <summary>It leaves the cards of a battle free, and the words of a board that opens meanwhile.</summary>
    private void place() => model.placeController.selectedPage = UIBattleCenterLogic.isFieldInFront ? "between" : "below";
}
