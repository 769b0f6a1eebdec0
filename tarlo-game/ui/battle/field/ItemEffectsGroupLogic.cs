using Battle;

namespace TarloGame;

/// <summary>Particles over the field. They are loaded before a battle begins, so that none is loaded while it plays.</summary>
public partial class ItemEffectsGroupLogic
{
    /// <summary>A pool for each effect, by its name.</summary>
    public readonly EffectPoolContainer poolEffectContainer = new();
    private readonly IntList _loaded = new();

    /// <summary>For a run or the tutorial: the team and all that lives in the place.</summary>
    public void loadEffectRes_NormalMode(Action over)
    {
        AreaBattleData run = GPlayer.data.adventure.curAreaBattleData;
        List<int> sprites = [.. run.adventureSpriteDict.Where(static sprite => sprite.hp > 0).Select(static sprite => sprite.spriteCfgId)];
        if (GAdventurePlaceConfig.getG(run.placeID) is { } place)
        {
            sprites.AddRange(place.spriteId);
            if (GAdventureAreaConfig.getG(place.area) is { } area)
                sprites.Add(area.chestMonsterId);
        }
        if (BattleSystemUtils.isGuideMode())
            foreach (int[] monsters in GConstantEx.guideRoomMonsterIDs)
                sprites.AddRange(monsters);
        loadEffectRes(sprites, over);
    }

    /// <summary>For a floor of the tower: the chosen team and its monsters.</summary>
    public void loadEffectResTowerMode(Action over) => loadEffectRes(
        (AdventureSystemUtilsTowerMode.getCurRoomSpriteList() ?? new SList<AdventureSpriteData>()).Where(static sprite => sprite.hp > 0)
            .Concat(GPlayer.data.adventure.towerBattleData!.curRoomMonsterSpriteDatas).Select(static sprite => sprite.spriteCfgId), over);

    /// <summary>For a duel: both teams.</summary>
    public void loadEffectResPvpMode(Action over) =>
        loadEffectRes(DYPvpData.shareData.playerSpriteDict.Concat(DYPvpData.shareData.enemySpriteDict).Select(static sprite => sprite.spriteCfgId), over);

    /// <summary>Loads the effects of all skills of some species. The callback comes once, also when one of them can't be loaded.</summary>
    public void loadEffectRes(IEnumerable<int> spritesIDs, Action over)
    {
        var names = new HashSet<string>();
        foreach (int sprite in spritesIDs)
            foreach (int skill in GSpriteInfoConfig.getG(sprite)?.skillArr ?? [])
                if (GBattleSkillPhaseConfig.getG(GBattleSkillConfig.getG(skill)!.skillphase) is { } phase && !poolEffectContainer.hasPool(phase.animName))
                    names.Add(phase.animName);
        var ids = new IntList();
        foreach (string name in names)
        {
            ids.add(LoadControl.getResourceIDByName(name));
            _loaded.add(LoadControl.getResourceIDByName(name));
        }
        LoadControl.loadList(ids, () =>
        {
            if (IsDisposed())
                return;
            foreach (string name in names)
                poolEffectContainer.registEffectPool(name, LoadControl.getResourceIDByName(name));
            over();
        });
    }

    public override void onDispose()
    {
        poolEffectContainer.dispose();
        LoadControl.unloadList(_loaded);
        base.onDispose();
    }
}
