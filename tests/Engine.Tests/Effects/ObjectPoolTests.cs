using System.Numerics;

namespace Tabletop.Tests.Effects;

public sealed class ObjectPoolTests : IDisposable
{
    readonly Bench bench = new();
    readonly List<string> diary = [];

    public void Dispose() => bench.Dispose();

    Template Spark(int most = 10, int preload = 0, bool tells = true) =>
        new("Spark", () => new SceneObject("Spark", new Transform { LocalPosition = new Vector3(1, 2, 3) })
        {
            new PoolableObject { MaxPoolSize = most, PreloadCount = preload, SendAwakeStartOnDestroyMessage = tells },
            new Witness("spark", diary),
        });

    int Count(string what) => diary.Count(line => line == "spark " + what);

    [Fact]
    public void WhatIsGivenBackIsUsedAgainAndLivesThroughItsHooksAnew()
    {
        var template = Spark(preload: 1);
        ObjectPoolController.Preload(template);
        var free = bench.Engine.Scenes.Roots.Single();
        Assert.Equal(("pooled:Spark", false, 1, 1), (free.Name, free.ActiveSelf, Count("created"), Count("destroyed")));

        var used = ObjectPoolController.Instantiate(template, new Vector3(5, 0, 0), Quaternion.Identity);
        bench.Frames();
        Assert.Same(free, used);
        Assert.Equal(("Spark", true, new Vector3(5, 0, 0)), (used.Name, used.ActiveSelf, used.Transform.Position));
        Assert.Equal((2, 1, 1), (Count("created"), Count("started"), Count("destroyed")));
        Assert.Equal(2, used.GetComponent<PoolableObject>()!.GetUsageCount());

        ObjectPoolController.Destroy(used);
        ObjectPoolController.Instantiate(template);
        Assert.Equal((3, 2, 2), (Count("created"), Count("started"), Count("destroyed")));
        Assert.Equal(new Vector3(1, 2, 3), used.Transform.Position);
        Assert.Empty(bench.Errors);
    }

    [Fact]
    public void AFullPoolAnswersWithPlainCopies()
    {
        var template = Spark(most: 2);
        var first = ObjectPoolController.Instantiate(template);
        ObjectPoolController.Instantiate(template);
        var plain = ObjectPoolController.Instantiate(template);
        Assert.Null(plain.GetComponent<PoolableObject>());
        ObjectPoolController.Destroy(plain);
        Assert.False(plain.Exists());
        ObjectPoolController.Destroy(first);
        Assert.Same(first, ObjectPoolController.Instantiate(template));
    }

    [Fact]
    public void UnderAParentANewCopyKeepsItsPlaceAndAUsedOneStandsAtTheOrigin()
    {
        var template = Spark();
        var parent = SceneObject.Create("parent").Transform;
        parent.Position = new Vector3(10, 0, 0);
        var spark = ObjectPoolController.Instantiate(template, parent);
        Assert.Equal(new Vector3(11, 2, 3), spark.Transform.Position);
        ObjectPoolController.Destroy(spark);
        Assert.Null(spark.Parent);
        Assert.Equal(new Vector3(10, 0, 0), ObjectPoolController.Instantiate(template, parent).Transform.Position);
    }

    [Fact]
    public void PooledThingsBelowOthersGoHomeOnTheirOwn()
    {
        var template = Spark();
        var spark = ObjectPoolController.Instantiate(template);
        var bearer = SceneObject.Create("bearer");
        spark.Transform.SetParent(bearer.Transform);
        ObjectPoolController.Destroy(bearer);
        Assert.False(bearer.Exists());
        Assert.Equal((true, "pooled:Spark"), (spark.Exists(), spark.Name));

        var outer = ObjectPoolController.Instantiate(template);
        var inner = ObjectPoolController.Instantiate(template);
        inner.Transform.SetParent(outer.Transform);
        ObjectPoolController.Destroy(outer);
        Assert.Null(inner.Parent);
        Assert.NotSame(ObjectPoolController.Instantiate(template), ObjectPoolController.Instantiate(template));
    }

    [Fact]
    public void WhatWasReallyDestroyedIsNotHandedOut()
    {
        var template = Spark(most: 1);
        var spark = ObjectPoolController.Instantiate(template);
        spark.Destroy();
        var next = ObjectPoolController.Instantiate(template);
        Assert.NotNull(next.GetComponent<PoolableObject>());
        bench.Frames();
        ObjectPoolController.Destroy(next);
        next.Destroy();
        Assert.True(ObjectPoolController.Instantiate(template).Exists());
    }

    [Fact]
    public void PoolsEndWithAllTheirCopiesExceptThoseThatShallStay()
    {
        var kept = Spark();
        var other = Spark();
        var a = ObjectPoolController.Instantiate(kept, isDestroyAllExempt: true);
        var b = ObjectPoolController.Instantiate(other);
        ObjectPoolController.DestroyAllPools();
        Assert.Equal((true, false), (a.Exists(), b.Exists()));
        ObjectPoolController.DestroyPool(kept);
        Assert.False(a.Exists());
    }

    [Fact]
    public void AnotherGameBeginsWithoutThem()
    {
        var template = Spark();
        var spark = ObjectPoolController.Instantiate(template);
        ObjectPoolController.Destroy(spark);
        using var next = new Bench();
        Assert.NotSame(spark, ObjectPoolController.Instantiate(template));
    }

    [Fact]
    public void HooksCanBeLeftAlone()
    {
        var template = Spark(tells: false);
        ObjectPoolController.Destroy(ObjectPoolController.Instantiate(template));
        ObjectPoolController.Instantiate(template);
        Assert.Equal((1, 0), (Count("created"), Count("destroyed")));
    }
}
