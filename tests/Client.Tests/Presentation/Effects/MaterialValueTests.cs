using System.Numerics;
using Ostrevan.Client.Tests.Assets;
using Tabletop;

namespace Ostrevan.Client.Tests.Presentation.Effects;

public sealed class MaterialValueTests : IDisposable
{
    readonly AssetBench bench = new();

    public void Dispose() => bench.Dispose();

    [Fact]
    public void ValuesHoldForOneRendererWhileTheCustomiserIsOn()
    {
        var renderer = new MeshRenderer();
        var eyes = new SkullEyesGlow { EyeColor = Palette.Fire };
        new SceneObject("Skull") { renderer, eyes }.Awaken();
        eyes.SetValue("_Opacity", 0.5f);
        eyes.SetValue("_Opacity", 0.25f);
        eyes.SetValue("_Opacity", new Vector4(1));
        Assert.Equal(2, eyes.Values.Count);
        eyes.Refresh();
        Assert.Equal((Palette.Fire, 1f), (renderer.Properties!.Get("_FresCol")!.Value, renderer.Properties.Get("_Opacity")!.Value.R));
        eyes.Enabled = false;
        Assert.Null(renderer.Properties);
    }

    /// <summary>All parts of a figure that dissolves get the same block.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void SharedValuesLeaveOtherPartsOfAFigureAlone(bool alone)
    {
        var skull = new MeshRenderer();
        var body = new MeshRenderer();
        new SceneObject("Figure") { skull, new SceneObject("Body") { body }, new DissolveObject() }.Awaken();
        var group = new MaterialPropertyBlockController { Renderers = [skull], Values = [Value("_FresCol")], AlwaysClean = alone };
        new SceneObject("Group") { group.Values[0], group }.Awaken();
        bench.Frames();
        Assert.Equal((Palette.Ice, null), (skull.Properties!.Get("_FresCol"), body.Properties!.Get("_FresCol")));
        Assert.False(body.Properties.IsEmpty);
    }

    [Theory]
    [InlineData(true, null)]
    [InlineData(false, 0.5f)]
    public void SharedValuesComeOnTopOfOthersOrAlone(bool alone, float? other)
    {
        var renderer = new MeshRenderer { Properties = new PropertyBlock() };
        renderer.Properties.Set("_Opacity", 0.5f);
        var glow = Value("_FresCol");
        var off = Value("_EmissionColor");
        off.Enabled = false;
        var group = new MaterialPropertyBlockController { Renderers = [renderer], Values = [glow, off], AlwaysClean = alone };
        new SceneObject("Group") { renderer, glow, off, group }.Awaken();
        bench.Frames();
        Assert.Equal((Palette.Ice, null), (renderer.Properties!.Get("_FresCol"), renderer.Properties.Get("_EmissionColor")));
        Assert.Equal(other, renderer.Properties.Get("_Opacity")?.R);
    }

    static MaterialPropertyBlockElement Value(string name) =>
        new() { Property = new() { Name = name, Type = CustomMaterialProperty.ValueType.Color, ValueColor = Palette.Ice } };
}
