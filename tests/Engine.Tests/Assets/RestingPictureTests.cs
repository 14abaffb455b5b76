namespace Tabletop.Tests.Assets;

public sealed class RestingPictureTests
{
    readonly Engine engine = new();

    [Fact]
    public void SmallPicturesRestUntilManyOthersWereWanted()
    {
        engine.Assets.Provide<Sprite>(new Pictures());
        var often = Show("often");
        var once = Show("once");
        var large = Show("large");
        Assert.Equal((false, true), (often.IsDestroyed, large.IsDestroyed));
        for (var i = 0; i < 700; i++)
        {
            Show($"{i}");
            Assert.Same(often, Show("often"));
        }
        Assert.True(once.IsDestroyed);
        Assert.NotSame(once, Show("once"));
    }

    Sprite Show(string address)
    {
        var picture = engine.Assets.Hold<Sprite>(address)!;
        engine.Assets.Release(picture);
        return picture;
    }

    sealed class Pictures : IAssetSource
    {
        public bool Exists(string address) => true;
        public EngineObject Create(string address) =>
            new Sprite(address, new(address == "large" ? 500 : 64), default, 0, paint: null);
    }
}
