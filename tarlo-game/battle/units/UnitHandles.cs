namespace Battle;

// What listens to the turn queue, to units and to their skills.

public delegate void NoParamEvent();

public delegate void UnitLifeRecycleHandle();

/// <param name="stateKey">The new state's key in the table.</param>
public delegate void UnitLifeRecycleHandleWithParam(int stateKey);

/// <param name="changeType">What happened to the property: <see cref="BattleUnit.ADDED"/> or <see cref="BattleUnit.REMOVED"/>.</param>
public delegate void UnitPropertyChangeHandle(int changeType);

public delegate void UnitSpellSkillHandle(SkillObj skill);

public delegate void SkillAbilityHandle(SkillObj skill, BattleUnit target);
