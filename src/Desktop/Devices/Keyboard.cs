using Raylib_cs;

namespace Ostrevan.Desktop.Devices;

sealed class Keyboard(DeviceInput devices)
{
    readonly List<KeyboardKey> held = [];

    public void Read()
    {
        while (Ray.GetKeyPressed() is > 0 and var key) Press((KeyboardKey)key);
        while (Ray.GetCharPressed() is > 0 and var letter) devices.Post(new DeviceEvent(DeviceEventKind.Text, Code: letter));
        for (var i = held.Count - 1; i >= 0; i--)
        {
            if (!Ray.IsKeyDown(held[i])) Release(held[i]);
            else if (Ray.IsKeyPressedRepeat(held[i])) Post(DeviceEventKind.KeyRepeat, held[i]);
        }
    }

    void Press(KeyboardKey key)
    {
        if (held.Contains(key)) Release(key);
        held.Add(key);
        Post(DeviceEventKind.KeyDown, key);
    }

    void Release(KeyboardKey key)
    {
        held.Remove(key);
        Post(DeviceEventKind.KeyUp, key);
    }

    /// <summary>The engine names keys by the same numbers.</summary>
    void Post(DeviceEventKind kind, KeyboardKey key) =>
        devices.Post(new DeviceEvent(kind, Code: key == KeyboardKey.KpEnter ? (int)Key.Enter : (int)key));
}
