namespace Tabletop;

/// <summary>Shows a camera on the picture beside it, drawn as sharply as the window shows it, whatever size the picture gets.</summary>
public sealed class CameraPicture : Component
{
    Texture? texture;

    /// <summary>Another one goes on in the same picture. One that other pictures have shown is theirs no more.</summary>
    public required Camera Camera
    {
        get;
        set
        {
            if (texture != null)
            {
                if (field.Target == texture)
                {
                    (field.Enabled, field.Target) = (false, null);
                    // What it was still asked to draw would fill the window.
                    Engine.World.Withdraw(field);
                }
                (value.Target, value.Enabled) = (texture, IsActiveAndEnabled);
            }
            field = value;
        }
    }

    /// <summary>Gets each new texture.</summary>
    public Action<Texture>? TextureChanged { get; init; }

    protected internal override void OnCreated() => Fit();
    protected internal override void OnRectangleChanged() => Fit();

    /// <summary>A window can get more pixels and still measure as many units.</summary>
    protected internal override void OnUpdate() => Fit();

    protected internal override void OnEnabled() => SetSeen(true);

    /// <summary>Nobody sees what it would draw.</summary>
    protected internal override void OnDisabled() => SetSeen(false);

    void SetSeen(bool isSeen)
    {
        if (texture == null || Camera.Target == texture) Camera.Enabled = isSeen;
    }

    protected internal override void OnDestroyed()
    {
        if (Camera.Target == texture) Camera.Target = null;
        texture?.Dispose();
        texture = null;
    }

    void Fit()
    {
        if (texture != null && Camera.Target != texture || Object.GetComponent<RawImage>() is not { } picture) return;
        var size = Rectangle!.Size * Engine.Screen.PixelsPerUnit;
        var width = Math.Max(1, (int)MathF.Round(size.X));
        var height = Math.Max(1, (int)MathF.Round(size.Y));
        if (texture?.Width == width && texture.Height == height) return;
        texture?.Dispose();
        picture.Texture = Camera.Target = texture = new Texture(width, height);
        // One that stands still is drawn when it is told to, and the old picture is gone.
        if (!Camera.Enabled) Camera.RenderOnce();
        TextureChanged?.Invoke(texture);
    }
}
