namespace TarloGame;

public partial class ItemAdventureTeachLogic
{
    public void setInfo(int teachId)
    {
        model.titleLb.text = GTeachConfig.getG(teachId)?.describe ?? "";
        model.setClick(_ => BoardTeachDetailLogic.show(new BoardTeachDetailData { teachId = teachId }, null));
    }
}
