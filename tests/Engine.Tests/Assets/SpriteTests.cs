namespace Tabletop.Tests.Assets;

public sealed class SpriteTests
{
    /// <summary>Most pictures of a test are never seen, and painting takes long.</summary>
    [Fact]
    public void APictureIsPaintedOnceWhenSomebodyLooksAtIt()
    {
        var painted = new List<(int, int)>();
        var sprite = new Sprite("Sign", new(10, 6), default, 0, (width, height) =>
        {
            painted.Add((width, height));
            return new byte[width * height * 4];
        });
        var (small, large) = (sprite.GetTexture(1)!, sprite.GetTexture(2)!);
        Assert.False(small.IsTarget);
        Assert.Empty(painted);
        Assert.Same(large.Pixels, sprite.GetTexture(2)!.Pixels);
        Assert.Equal([(20, 12)], painted);
    }
}
