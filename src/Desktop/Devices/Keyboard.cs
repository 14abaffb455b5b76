using Raylib_cs;

namespace Ostrevan.Desktop.Devices;

sealed class Keyboard(DeviceInput devices)
{
    readonly List<KeyboardKey> held = [];

    public void Read()
    {
        // Keys and letters come in two queues. In a long frame, what was written before Enter has to be there before it, too.
        while (Ray.GetKeyPressed() is > 0 and var key)
        {
            Press((KeyboardKey)key);
            if (IsLetter((KeyboardKey)key)) ReadLetter();
        }
        while (ReadLetter())
        {
        }
        for (var i = held.Count - 1; i >= 0; i--)
        {
            if (!Ray.IsKeyDown(held[i])) Release(held[i]);
            else if (Ray.IsKeyPressedRepeat(held[i])) Post(DeviceEventKind.KeyRepeat, held[i]);
        }
    }

    static bool IsLetter(KeyboardKey key) =>
        key < KeyboardKey.Escape || key is >= KeyboardKey.Kp0 and <= KeyboardKey.KpEqual and not KeyboardKey.KpEnter;

    /// <returns>Whether there was one.</returns>
    bool ReadLetter()
    {
        if (Ray.GetCharPressed() is not (> 0 and var letter)) return false;
        devices.Post(new DeviceEvent(DeviceEventKind.Text, Code: letter));
        return true;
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
