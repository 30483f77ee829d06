/*
 * Follows objects through a pool: made by a factory, handed out, returned, removed, and destroyed
 * with the pool. The factory numbers its things with a counter, so a string such as "2 1 0 3"
 * shows both the order of the hand-outs and when new objects were made. The counter runs on across
 * the pools of one test, but xUnit builds a new instance of the class for each test, which starts
 * it at 0 again. The last two tests need a running game, for scene objects and for pools kept by
 * key.
 */
namespace Vantrel.Tests.Engine;

public class ObjectPoolTests
{
    private sealed class Thing(int number) : IPoolableObject<Thing>
    {
        public string Calls = "";
        public ObjectPool<Thing>? Pool { get; set; }
        public int IndexInPool { get; set; }

        public void OnProducedByPool() => Calls += "produced ";

        public void OnRecycledByPool() => Calls += "recycled ";

        public void OnCreatedByPool() => Calls += "created ";

        public void OnDestroyedByPool() => Calls += "destroyed ";

        public override string ToString() => $"{number}";
    }

    private int mMade;

    private ObjectPool<Thing> Pool(int size) => new(size, () => new Thing(mMade++));

    private static string Take(ObjectPool<Thing> pool, int count) =>
        string.Join(" ", Enumerable.Range(0, count).Select(_ => pool.CreateObject()));

    [Fact]
    public void ReturnedObjectsWaitTheirTurnAndAnEmptyPoolDoubles()
    {
        var pool = Pool(3);
        var a = pool.CreateObject();
        var b = pool.CreateObject();
        // The first two calls come while the pool is filled, the third when the object is handed
        // out.
        Assert.Equal("created recycled produced ", a.Calls);
        b.Destroy();
        a.Destroy();
        Assert.True(a.IsDestroyed());
        // Free objects form a queue: 2 was never taken, then come 1 and 0 in the order of their
        // return. The fourth request finds the pool empty and doubles it from 3 to 6, which makes
        // 3, 4 and 5.
        Assert.Equal("2 1 0 3", Take(pool, 4));
        Assert.False(a.IsDestroyed());
        Assert.Equal(6, mMade);
        Assert.Equal("4 5 6", Take(pool, 3));
        Assert.Equal("12 13 14", Take(Pool(0), 3));
    }

    [Fact]
    public void WhatIsFreeAlreadyOrBelongsElsewhereIsNotTakenBack()
    {
        var pool = Pool(2);
        var thing = pool.CreateObject();
        thing.Destroy();
        thing.Destroy();
        pool.DestroyObject(Pool(3).CreateObject());
        // A second return of 0 would hand it out twice, and accepting the foreign object would
        // bring up 2. Numbers 2 to 4 went to the other pool, so this one grows with 5 and 6.
        Assert.Equal("1 0 5 6", Take(pool, 4));
    }

    [Theory]
    [InlineData(0, "1 2 3")]
    [InlineData(1, "0 2 3")]
    [InlineData(2, "0 1 3")]
    public void AfterAnObjectVanishedEveryOtherIsStillHandedOutOnce(int vanished, string expected)
    {
        var pool = Pool(4);
        var all = Enumerable.Range(0, 4).Select(_ => pool.CreateObject()).ToArray();
        foreach (var thing in all)
            thing.Destroy();
        pool.DebugRemove(all[vanished]);
        // Removing a free object must close its gap in the queue, whether it stood first, in the
        // middle or last, without losing or repeating a neighbour.
        Assert.Equal(expected, Take(pool, 3));
        Assert.True(pool.IsAllUsed);
    }

    [Fact]
    public void AnObjectInUseMayVanishToo()
    {
        var pool = Pool(2);
        pool.DebugRemove(pool.CreateObject());
        var last = pool.CreateObject();
        Assert.True(pool.IsAllUsed);
        last.Destroy();
        Assert.Equal("1 2 3", Take(pool, 3));
        pool.Dispose();
        // The object numbered 1 was taken again and not returned, so disposing the pool also
        // destroys what is in use.
        Assert.EndsWith("destroyed ", last.Calls);
    }

    [Fact]
    public void APooledSceneObjectIsOffAndAloneWhileFree()
    {
        using var game = new TestGame();
        var parent = new SceneObject("parent");
        var pool = new ObjectPool<PoolableObjectComponent>(1, () => new SceneObject("pooled").Add<PoolableObjectComponent>());
        var item = pool.CreateObject();
        item.Transform.SetParent(parent.Transform);
        Assert.True(item.Object.ActiveInHierarchy);
        item.Destroy<PoolableObjectComponent>();
        Assert.False(item.Object.ActiveSelf);
        Assert.Null(item.Transform.Parent);

        // This destroys the scene object itself instead of returning it, so after the step the
        // pool of one must still come up with a living object.
        pool.CreateObject().Object.Destroy();
        game.Step();
        Assert.True(pool.CreateObject().Exists());
    }

    private enum Shape
    {
        Round,
    }

    [Fact]
    public void WidgetsArePooledByKey()
    {
        using var game = new TestGame();
        var widgets = new WidgetPool();
        ServiceLocator.RegisterService(widgets);
        widgets.Reserve(Shape.Round, 2, _ => new Thing(mMade++));
        widgets.Reserve(Shape.Round, 5, _ => new Thing(mMade++));
        widgets.Reserve(1, () => new Thing(mMade++));
        // The second reservation tops the first up to 5 instead of adding 5: 2 + 3 + 1 = 6. The
        // pool without a key thus holds number 5.
        Assert.Equal(6, mMade);
        Assert.Equal("0 5", $"{widgets.CreateObject<Thing>(Shape.Round)} {WidgetPool.Instance!.CreateObject<Thing>()}");

        widgets.Remove(Shape.Round);
        Assert.Null(widgets.CreateObject<Thing>(Shape.Round));
    }
}
