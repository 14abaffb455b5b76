using System.Numerics;

namespace Ostrevan.Desktop.Drawing;

/// <summary>Turns the light of a stage into a picture for the screen: what is far away blurs, what is bright glows, the moon
/// sends its rays through the gaps, and the corners stay dark.</summary>
sealed class Darkroom(Content content)
{
    /// <summary>Only one lamp of a place shines as far as this.</summary>
    const float MoonRange = 30;

    const float DarknessOfCorners = 1.05f;

    readonly PictureFilter soften = new(content, "Soften.frag", "picture");
    readonly PictureFilter rays = new(content, "Rays.frag", "picture");
    readonly PictureFilter develop = new(content, "Develop.frag", "sharp", "soft", "softer", "hazy", "hazier", "rays");

    public Retouch Retouch { get; set; } = Retouch.Full;

    public RenderTarget Develop(RenderTarget light, WorldPicture picture)
    {
        Gl.DisableDepthTest();
        using var soft = Soften(light, 2);
        using var softer = Soften(soft, 2);
        // The glow alone is made of these.
        using var hazy = Soften(softer, 2, Retouch.HasFineGlow);
        using var hazier = Soften(hazy, 2.5f, Retouch.HasFineGlow);
        using var shining = new RenderTarget(light.Width / 4, light.Height / 4, isBright: true);
        var hasRays = DrawRays(shining, softer, picture);
        using var softRays = Soften(shining, 1);
        var developed = new RenderTarget(light.Width, light.Height);
        developed.Begin();
        develop.Program.Use();
        develop.Program.Set("raysAreSeen", hasRays ? 1f : 0);
        develop.Program.Set("focus", picture.Focus > 0 ? picture.Focus : picture.Eye.Length());
        develop.Program.Set("isNear", picture.Focus > 0 ? 1f : 0);
        develop.Program.Set("isSmooth", SmoothBuffers.AreAvailable ? 1f : 0);
        // Photographs of a board are laid beside each other, and would show their corners in the middle.
        develop.Program.Set("corners", picture.BoardReach > 0 ? 0 : DarknessOfCorners * Retouch.DarkCorners);
        develop.Program.Set("glowing", Retouch.Glow);
        develop.Program.Set("colored", Retouch.Colors);
        develop.Draw(light.TextureId, soft.TextureId, softer.TextureId, hazy.TextureId, hazier.TextureId, softRays.TextureId);
        developed.End();
        Gl.EnableColorBlend();
        return developed;
    }

    /// <summary>A soft copy, so many times smaller.</summary>
    /// <param name="isFine">Each pixel gathers light from farther around it.</param>
    public RenderTarget Soften(RenderTarget from, float times, bool isFine = true)
    {
        var copy = new RenderTarget((int)(from.Width / times), (int)(from.Height / times), isBright: true);
        copy.Begin();
        Gl.DisableColorBlend();
        soften.Program.Use();
        soften.Program.Set("isFine", isFine ? 1f : 0);
        soften.Program.Set("tap", new Vector2(1.2f / copy.Width, 1.2f / copy.Height));
        soften.Draw(from.TextureId);
        copy.End();
        return copy;
    }

    /// <summary>False without a moon.</summary>
    bool DrawRays(RenderTarget target, RenderTarget seen, WorldPicture picture)
    {
        var moon = picture.Lights.Find(static light => light is { IsSet: true, Range: >= MoonRange });
        var place = Vector4.Transform(new Vector4(moon.Position, 1), picture.View * picture.Projection);
        if (moon.Range <= 0 || place.W <= 0) return false;
        target.Begin();
        rays.Program.Use();
        rays.Program.Set("source", new Vector2(place.X, place.Y) / place.W / 2 + new Vector2(0.5f));
        rays.Program.Set("focus", picture.Eye.Length());
        rays.Draw(seen.TextureId);
        target.End();
        return true;
    }
}
