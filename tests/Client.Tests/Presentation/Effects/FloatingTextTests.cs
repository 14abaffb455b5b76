using Ostrevan.Client.Tests.Assets;
using Tabletop;

namespace Ostrevan.Client.Tests.Presentation.Effects;

public sealed class FloatingTextTests : IDisposable
{
    readonly AssetBench bench = new();
    readonly Template<FloatingText> template = new("Number", static () =>
    {
        var text = new FloatingText { Text = Kit.Text(""), LifeTime = 1, RelativeFadeOutTime = 0.5f, PopHeight = 100 };
        _ = new SceneObject("Number", new RectTransform()) { text, text.Text.Object, new PoolableObject() };
        return text;
    });

    public void Dispose() => bench.Dispose();

    FloatingText Show(string material = "")
    {
        var text = ObjectPoolController.Instantiate(template).GetComponent<FloatingText>()!;
        text.SetData(1234, wasBonus: false, directionStrength: 10, fontMaterialAddress: material);
        return text;
    }

    [Fact]
    public void ANumberRisesFadesTellsItsEndAndGoesHome()
    {
        var text = Show();
        var ends = 0;
        text.SetOnDestroyCallback(gone => ends += gone == text ? 1 : 100);
        Assert.Equal("1,234", text.Text.Text);
        bench.Frames(5);
        Assert.Equal((40, 4, 1), (MathF.Round(text.Transform.LocalPosition.Y), MathF.Round(text.Transform.LocalPosition.X), text.Alpha));
        bench.Frames(4);
        Assert.Equal(0.4f, text.Alpha, 0.01f);
        bench.Frames(4);
        Assert.Equal((false, 1), (text.Object.ActiveSelf, ends));
        Assert.Same(text, Show());
        Assert.Equal(1, ends);
    }

    [Fact]
    public void TheSameAgainCountsUpAndStaysLonger()
    {
        var text = Show();
        bench.Frames(9);
        text.Increment();
        Assert.Equal(2, text.IncrementValue);
        bench.Frames(4);
        Assert.True(text.Object.ActiveSelf);
        bench.Frames(4);
        Assert.False(text.Object.ActiveSelf);
    }

    [Fact]
    public void ANumberWaitsForItsPaint()
    {
        bench.Engine.Assets.Provide<Tabletop.Material>(new FontMaterials());
        var text = Show(AssetAddressUtility.ElementFontMaterial(ElementType.Fire));
        Assert.True(text.LoadingMaterial);
        bench.Frames(2);
        Assert.Equal((false, Magic.Fire.Bright), (text.LoadingMaterial, text.Text.Tint));
        ObjectPoolController.Destroy(text.Object);
        Assert.Equal(Color.White, Show().Text.Tint);
    }
}
