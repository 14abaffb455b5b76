using System.Numerics;

namespace Ostrevan.Desktop.Drawing;

/// <summary>Draws one frame of the engine: the pictures of its cameras, then the interface.</summary>
sealed class FrameRenderer
{
    readonly TextureStore textures = new();
    readonly HashSet<Texture> begun = [];
    readonly WorldRenderer worlds;
    readonly BlurRenderer blurs;
    readonly InterfaceRenderer interfaces;
    RenderTarget? window;

    public FrameRenderer(Content content)
    {
        worlds = new WorldRenderer(content, textures);
        blurs = new BlurRenderer(content, textures);
        interfaces = new InterfaceRenderer(content, textures);
    }

    public PictureQuality Quality
    {
        get => worlds.Quality;
        set => worlds.Quality = value;
    }

    public bool DrawsShadows { set => worlds.DrawsShadows = value; }

    public Retouch Retouch { set => worlds.Retouch = value; }

    public PlaceChange PlaceChange => worlds.PlaceChange;
    /// <summary>Whether there is a place of which nothing could be shown yet.</summary>
    public bool IsDark => worlds.Stage == StageState.Dark;

    /// <summary>False when the window is to keep what it shows.</summary>
    public bool Draw(FramePicture picture, Screen screen)
    {
        Gl.ClearColor(0, 0, 0, 1);
        Gl.ClearScreenBuffers();
        DrawTextures(picture.Worlds);
        var isFirst = true;
        foreach (var world in picture.Worlds)
        {
            if (world.Target != null) continue;
            worlds.Prepare(world, screen.PixelSize);
            if (SmoothBuffers.AreWantedForWindow && !Quality.IsPlain) DrawSmoothly(world, screen.PixelSize, isFirst);
            else worlds.Draw(world, screen.PixelSize, isFirst: false);
            isFirst = false;
        }
        if (PlaceChange.Waits(worlds.Stage))
        {
            interfaces.Prepare(picture.Interface);
            return false;
        }
        blurs.Draw(picture.Interface);
        Gl.Viewport(0, 0, (int)screen.PixelSize.X, (int)screen.PixelSize.Y);
        interfaces.Draw(picture.Interface, screen);
        textures.FreeUnused();
        worlds.FreeUnused();
        return true;
    }

    /// <summary>Where the window has other edges by itself.</summary>
    void DrawSmoothly(WorldPicture world, Vector2 size, bool isFirst)
    {
        if (window != null && (window.Width, window.Height, window.Samples) != ((int)size.X, (int)size.Y, SmoothBuffers.Samples))
        {
            window.Dispose();
            window = null;
        }
        window ??= new RenderTarget((int)size.X, (int)size.Y, isSmooth: true);
        window.Begin();
        worlds.Draw(world, size, isFirst);
        window.End();
        window.Show();
    }

    /// <summary>Draws what cameras see into textures, and leaves the window alone.</summary>
    public void DrawTextures(IEnumerable<WorldPicture> pictures)
    {
        begun.Clear();
        worlds.Begin();
        foreach (var world in pictures)
        {
            if (world.Target is not { } target) continue;
            worlds.Prepare(world, new Vector2(target.Width, target.Height));
            var copy = textures.TargetOf(target);
            copy.Begin();
            worlds.Draw(world, new Vector2(target.Width, target.Height), isFirst: begun.Add(target));
            copy.End();
        }
        foreach (var world in pictures)
            if (world is { IsStill: true, Target: { } taken }) textures.TargetOf(taken).Finish();
    }
}
