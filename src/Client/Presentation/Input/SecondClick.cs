namespace Ostrevan.Client;

/// <summary>The second half of a double click, which isn't meant for what the first one has brought under the pointer.</summary>
sealed class SecondClick
{
    double end;

    public bool MayCome => Engine.Current.Clock.RealTime < end;

    public void Expect() => end = Engine.Current.Clock.RealTime + EventSystem.SecondsOfDoubleClick;
}
