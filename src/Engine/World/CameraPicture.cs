namespace Tabletop;

/// <summary>Shows a camera on the picture beside it, drawn as sharply as the window shows it, whatever size the picture gets.</summary>
public sealed class CameraPicture : Component
{
    Texture? texture;

    /// <summary>Another one goes on in the same picture.</summary>
    public required Camera Camera
    {
        get;
        set
        {
            if (texture != null) (field.Enabled, field.Target, value.Target, value.Enabled) = (false, null, texture, IsActiveAndEnabled);
            field = value;
        }
    }

    protected internal override void OnCreated() => Fit();
    protected internal override void OnRectangleChanged() => Fit();

    protected internal override void OnEnabled() => Camera.Enabled = true;

    /// <summary>Nobody sees what it would draw.</summary>
    protected internal override void OnDisabled() => Camera.Enabled = false;

    protected internal override void OnDestroyed()
    {
        if (Camera.Target == texture) Camera.Target = null;
        texture?.Dispose();
        texture = null;
    }

    void Fit()
    {
        if (Object.GetComponent<RawImage>() is not { } picture) return;
        var size = Rectangle!.Size * Engine.Screen.PixelsPerUnit;
        var (width, height) = (Math.Max(1, (int)MathF.Round(size.X)), Math.Max(1, (int)MathF.Round(size.Y)));
        if (texture?.Width == width && texture.Height == height) return;
        texture?.Dispose();
        picture.Texture = Camera.Target = texture = new Texture(width, height);
    }
}
