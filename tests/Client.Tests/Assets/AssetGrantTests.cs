using Tabletop;

namespace Ostrevan.Client.Tests.Assets;

public sealed class AssetGrantTests : IDisposable
{
    readonly AssetBench bench = new();
    readonly List<string> built = [];

    public AssetGrantTests() => bench.Engine.Templates.Register("PF_Box", () =>
    {
        built.Add("box");
        return new SceneObject("Box") { new Asker() };
    });

    public void Dispose() => bench.Dispose();

    Template Load(Asker asker)
    {
        Template? loaded = null;
        bench.Manager.BeginLoadPrefab("PF_Box", template => loaded = template, asker);
        Assert.Null(loaded);
        bench.Frames();
        return Assert.IsType<Template>(loaded);
    }

    [Fact]
    public void AnAssetLivesUntilItsLastHolderHasLetGo()
    {
        var first = bench.Spawn("First");
        var second = bench.Spawn("Second");
        var template = Load(first);
        Assert.Same(template, Load(first));
        Assert.Same(template, Load(second));

        ClientAssetManager.ReleaseAsset(template, first);
        first.Object.Destroy();
        bench.Frames();
        Assert.True(template.Exists());
        ClientAssetManager.ReleaseAsset(template, first);
        Assert.True(template.Exists(), "a release without a grant took the asset from its other holder");

        second.Object.Destroy();
        bench.Frames();
        Assert.False(template.Exists());
    }

    [Fact]
    public void NothingIsHandedToThoseWhoHaveGone()
    {
        var asker = bench.Spawn("Gone");
        var calls = 0;
        bench.Manager.BeginLoadPrefab("PF_Box", _ => calls++, asker);
        asker.Object.Destroy();
        bench.Frames(2);
        Assert.Equal((0, false), (calls, ((IAssetRequestor)asker).IsValid()));
    }

    [Fact]
    public void CopiesGoWithWhoeverAskedForThem()
    {
        var asker = bench.Spawn("Asker");
        SceneObject? copy = null;
        bench.Manager.BeginInstantiatePrefab("PF_Box", made => copy = made, asker, bench.Host.Transform);
        bench.Frames();
        Assert.Equal(bench.Host.Transform, copy!.Transform.Parent);
        asker.Object.Destroy();
        bench.Frames();
        Assert.False(copy.Exists());

        Template? template = null;
        bench.Manager.BeginInstantiatePrefab("PF_Box", made => (copy, template) = (made, made!.Source), bench.Host);
        bench.Frames();
        copy.Destroy();
        bench.Frames(3);
        Assert.False(template.Exists(), "a copy that others destroyed still holds its template");

        var stranger = SceneObject.Create("Stranger");
        Assert.False(ClientAssetManager.ReleaseInstance(stranger, bench.Host));
        Assert.False(stranger.Exists());
    }

    [Fact]
    public void ATemplateThatCannotBeBuiltIsAnsweredAndNotKept()
    {
        bench.Engine.Templates.Register("PF_Broken", () => throw new InvalidOperationException("a part is missing"));
        var copies = new List<SceneObject?>();
        bench.Manager.BeginInstantiatePrefab("PF_Broken", copies.Add, bench.Host);
        bench.Frames(4);
        Assert.Null(Assert.Single(copies));
        Assert.Equal(0, bench.Engine.Assets.Count<Template>());
    }

    [Fact]
    public void WhatTheDeadStillHoldIsTakenBackAlsoAfterARestart()
    {
        var asker = new SilentAsker();
        bench.Host.Object.Add(asker);
        Template? template = null;
        bench.Manager.BeginLoadPrefab("PF_Box", loaded => template = loaded, asker);
        bench.Frames();

        bench.Host.Object.Destroy();
        bench.Manager.SetCoroutineBehaviour(bench.Spawn("Next host"));
        Assert.True(template.Exists());
        bench.Frames(3);
        Assert.False(template.Exists());
    }

    [Fact]
    public void AMissingAssetIsAnsweredAfterItsMessageAndAMissingPictureWithAPlaceholder()
    {
        var answers = new List<object?>();
        bench.Manager.BeginLoadPrefab("PF_Nothing", answers.Add, bench.Host);
        bench.Manager.BeginLoadAsset<Sprite>("SA_Nothing[nothing]", answers.Add, bench.Host);
        bench.Frames(4);
        Assert.Equal([SpriteSource.Placeholder, null], answers);
        Assert.Contains("[ERROR_LOAD_ADDRESSABLE]", Assert.Single(bench.Errors));
        Assert.False(bench.Manager.DoesAssetExist<Template>("PF_Nothing"));
    }

    sealed class SilentAsker : Component, IAssetRequestor
    {
        public string name => "Silent";
        public int GetInstanceID() => InstanceId;
        public EngineObject MyObject => this;
    }
}
