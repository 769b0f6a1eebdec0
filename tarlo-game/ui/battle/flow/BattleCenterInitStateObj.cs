namespace TarloGame;

/// <summary>A quiet room. What it is for is the mode's.</summary>
public sealed class BattleCenterInitStateObj(BaseBattleModelObj? modelObj) : BaseBattleCenterStateObj(modelObj);
