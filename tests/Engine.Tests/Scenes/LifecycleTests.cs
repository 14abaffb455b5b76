namespace Tabletop.Tests.Scenes;

public sealed class LifecycleTests : IDisposable
{
    readonly Bench bench = new();
    readonly List<string> diary = [];

    public void Dispose() => bench.Dispose();

    Witness Witness(string name, Action<Witness, string>? reaction = null) => new(name, diary) { Reaction = reaction };

    string Diary()
    {
        var text = string.Join(", ", diary);
        diary.Clear();
        return text;
    }

    [Fact]
    public void HooksRunInOrderParentsFirst()
    {
        var root = new SceneObject("root") { Witness("root"), new SceneObject("child") { Witness("child") } };
        Assert.Equal("", Diary());

        root.Awaken();
        Assert.Equal("root created, child created, root enabled, child enabled", Diary());

        bench.Frames();
        Assert.Equal("root started, child started, root update, child update, root late, child late", Diary());

        root.Destroy();
        Assert.False(root.Exists());
        Assert.Equal("", Diary());
        bench.Frames();
        Assert.Equal("root disabled, root destroyed, child disabled, child destroyed", Diary());
        Assert.Equal(0, root.InstanceId);
    }

    [Fact]
    public void StartedHooksFollowTheOrderOfCreationNotThatOfTheConstructors()
    {
        var second = Witness("second");
        new SceneObject("root") { Witness("first"), second }.Awaken();
        Diary();
        bench.Frames();
        Assert.StartsWith("first started, second started", Diary());
    }

    [Fact]
    public void WhatADyingSceneHasAskedForDoesNotArriveInIt()
    {
        var asking = SceneObject.Create("asking");
        bench.Engine.Scenes.Register(new SceneFile("Next", () => []));
        bench.Engine.Assets.Load<Template>("anything", _ => diary.Add("arrived"), asking);
        bench.Engine.Scenes.Load("Next");
        bench.Frames();
        Assert.Equal("", Diary());
    }

    [Fact]
    public void ARootThatHidesItselfOnCreationKeepsItsChildrenFromBeingEnabledOnly()
    {
        var root = new SceneObject("root")
        {
            Witness("root", (self, what) => { if (what == "created") self.Object.SetActive(false); }),
            new SceneObject("child") { Witness("child") },
        }.Awaken();
        bench.Frames();
        Assert.Equal("root created, child created", Diary());

        root.SetActive(true);
        Assert.Equal("root enabled, child enabled", Diary());
    }

    [Fact]
    public void AnObjectThatComesInactiveIsCreatedWhenItIsFirstShown()
    {
        var root = new SceneObject("root") { Witness("root"), new SceneObject("child") { ActiveSelf = false } };
        var child = root.Transform.GetChild(0).Object;
        child.Add(Witness("child"));
        root.Awaken();
        Assert.Equal("root created, root enabled", Diary());
        child.SetActive(true);
        child.SetActive(false);
        child.SetActive(true);
        Assert.Equal("child created, child enabled, child disabled, child enabled", Diary());
    }

    [Fact]
    public void WhatADestroyedHookMovesOutOfTheDyingTreeLivesOn()
    {
        var shelter = SceneObject.Create("shelter");
        var saved = new SceneObject("saved") { Witness("saved") };
        var root = new SceneObject("root")
        {
            Witness("root", (_, what) => { if (what == "destroyed") saved.Transform.SetParent(shelter.Transform); }),
            saved,
        }.Awaken();
        bench.Frames();
        Diary();

        root.Destroy();
        Assert.False(saved.Exists());
        bench.Frames(2);
        Assert.True(saved.Exists());
        Assert.Equal("root disabled, root destroyed, saved update, saved late", Diary().Replace("saved update, saved late, ", ""));
    }

    [Fact]
    public void AHookThatThrowsIsLoggedAndTheOthersRun()
    {
        new SceneObject("root")
        {
            Witness("bad", (_, _) => throw new InvalidOperationException("broken hook")),
            Witness("good"),
        }.Awaken();
        bench.Frames();
        Assert.Contains("good update", diary);
        Assert.Contains(bench.Errors, error => error.Contains("broken hook"));
    }

    [Fact]
    public void ANewSceneIsBuiltAfterTheLastHooksOfTheOldOneAndKeptObjectsStay()
    {
        bench.Engine.Scenes.Register(new SceneFile("Game/Main", () => [new SceneObject("main") { Witness("main") }]));
        bench.Engine.Scenes.Load("Main");
        bench.Frames();
        bench.Engine.Scenes.Keep(SceneObject.Create("kept"));
        Diary();

        var load = bench.Engine.Scenes.Load("Main");
        Assert.False(load.IsDone);
        bench.Frames();
        Assert.StartsWith("main disabled, main destroyed, main created, main enabled", Diary());
        Assert.Equal("Main", load.Scene!.Name);
        Assert.Equal(["main", "kept"], bench.Engine.Scenes.Roots.Select(root => root.Name));
    }

    [Fact]
    public void MovingToAnotherParentCanKeepThePlacement()
    {
        var parent = SceneObject.Create("parent").Transform;
        parent.LocalPosition = new(10, 0, 5);
        parent.LocalScale = new(2);
        parent.LocalAngles = new(0, 90, 0);
        var child = SceneObject.Create("child").Transform;
        child.Position = new(1, 2, 3);
        child.SetParent(parent);
        Assert.True((child.Position - new System.Numerics.Vector3(1, 2, 3)).Length() < 1e-4f);
        child.SetParent(null);
        Assert.True((child.LocalPosition - new System.Numerics.Vector3(1, 2, 3)).Length() < 1e-4f);
        Assert.True((child.LocalScale - System.Numerics.Vector3.One).Length() < 1e-4f);
    }
}
