using Battle;
using Tarlo.Toolkit;

namespace Tarlo.Tests;

public sealed class PoolTests : GameTest
{
    private const string _effect = "effects/heal";

    [Fact]
    public void AnEffectRestsWhenItHasEndedAndComesBackUnmirrored()
    {
        var pools = new EffectPoolContainer();
        int id = LoadControl.getResourceIDByName(_effect);
        bool isLoaded = false;
        LoadControl.loadOne(id, () => isLoaded = true);
        run(() => isLoaded);
        pools.registEffectPool(_effect, id);

        EffectAssetsObject first = pools.playEffect(_effect)!, second = pools.playEffect(_effect)!;
        Assert.NotSame(first, second);
        NativeHolder graph = first.initGraph(Stage.root, EnumEffectFlipType.horizontalFlip, 10, 20);
        Assert.Equal((-1, 1, 10, 20), (graph.scaleX, graph.scaleY, graph.x, graph.y));
        run(() => !first.owner.active && !second.owner.active);
        EffectAssetsObject again = pools.playEffect(_effect)!, other = pools.playEffect(_effect)!;
        Assert.Equivalent(new[] { first.owner.active, second.owner.active }, new[] { true, true });
        Assert.True(again == first && other == second || again == second && other == first);
        Assert.Same(graph, first.initGraph(Stage.root, EnumEffectFlipType.none, 0, 0));
        Assert.Equal(1, graph.scaleX);

        // One that still plays goes when it has ended.
        pools.dispose();
        run(() => first.owner.destroyed && second.owner.destroyed);
        Assert.Empty(_game.errors);
        Assert.Null(pools.playEffect(_effect));
        Assert.Contains(_game.errors, line => line.Contains("[PoolContainer.getOne] 找不到指定pool对象:" + _effect));
    }

    private void run(Func<bool> isDone)
    {
        for (int frame = 0; !isDone(); frame++)
        {
            Assert.True(frame < 1000);
            _game.host.frame();
        }
    }

    [Fact]
    public void WhatAPoolDoesNotKeepIsDestroyed()
    {
        int destroyed = 0, more = 2, all = TarloSetting.defaultPoolSize + more;
        var pool = new AssetsObjectPool(() => new Item(() => destroyed++));
        IAssetsPoolObject[] items = [.. Enumerable.Range(0, all).Select(_ => pool.getOne()!)];
        foreach (IAssetsPoolObject item in items)
            pool.back(item);
        Assert.Equal(more, destroyed);
        pool.dispose();
        Assert.Equal(all, destroyed);
    }

    private sealed class Item(Action onDestroy) : IAssetsPoolObject
    {
        public string key { get; set; } = "";
        public void onUse(AssetsObjectPool pool) { }
        public void setSpeedUp(float speedRate) { }
        public void clear() { }
        public void destroy() => onDestroy();
    }
}
