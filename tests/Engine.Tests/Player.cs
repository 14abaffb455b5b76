using System.Numerics;

namespace Tabletop.Tests;

/// <summary>Uses an interface as a player does: with mouse, touch and keys. Points are canvas units.</summary>
public sealed class Player(Bench bench)
{
    public void MoveTo(float x, float y) => Post(DeviceEventKind.PointerMove, -1, 0, x, y);

    public void Press(float x, float y, int device = -1, int button = 0) => Post(DeviceEventKind.PointerDown, device, button, x, y);

    public void Release(float x, float y, int device = -1, int button = 0) => Post(DeviceEventKind.PointerUp, device, button, x, y);

    public void Click(float x, float y)
    {
        Press(x, y);
        Release(x, y);
    }

    public void Click(Component target)
    {
        var center = target.Transform.ToWorldPoint(new Vector3(target.Rectangle!.Rect.Center, 0));
        Click(center.X, center.Y);
    }

    public void Drag(float x, float y, float toX, float toY, int steps = 4)
    {
        Press(x, y);
        for (var i = 1; i <= steps; i++) MoveTo(x + (toX - x) * i / steps, y + (toY - y) * i / steps);
        Release(toX, toY);
    }

    public void Hit(params Key[] keys)
    {
        foreach (var key in keys) bench.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.KeyDown, Code: (int)key));
        bench.Frames();
        foreach (var key in keys) bench.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.KeyUp, Code: (int)key));
        bench.Frames();
    }

    public void Type(string text)
    {
        foreach (var rune in text.EnumerateRunes()) bench.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.Text, Code: rune.Value));
        bench.Frames();
    }

    void Post(DeviceEventKind kind, int device, int code, float x, float y)
    {
        var screen = bench.Engine.Screen;
        bench.Engine.Devices.Post(new DeviceEvent(kind, device, code, new Vector2(x, screen.Height - y) * screen.PixelsPerUnit));
        bench.Frames();
    }
}
