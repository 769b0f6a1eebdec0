namespace TarloGame;

/// <summary>A room is over. What follows is the mode's.</summary>
public sealed class BattleCenterEndStateObj(BaseBattleModelObj? modelObj) : BaseBattleCenterStateObj(modelObj);
