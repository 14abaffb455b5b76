namespace Ostrevan.Client;

/// <summary>Gems that wait in a match can't be taken. They shake their head, and say why.</summary>
sealed class LockedGems(BoardNews news)
{
    const float ShakeSeconds = 0.3f, SecondsBetweenWords = 5;

    TaskHandle shaking;
    double nextWords, refusedPress;

    static Engine Engine => Engine.Current;

    public bool Refuses(PuzzleGem gem)
    {
        if (!gem.Locked || shaking.IsRunning) return gem.Locked;
        shaking = gem.SetShakeForTime(ShakeSeconds);
        AudioManager.PostEvent("SwapRefused");
        if (Engine.Clock.Time < nextWords) return true;
        nextWords = Engine.Clock.Time + SecondsBetweenWords;
        news.TellLocked(gem);
        return true;
    }

    /// <summary>Once, however far the pointer moves on.</summary>
    public bool RefusesDrag(PuzzleGem gem)
    {
        if (!gem.Locked || refusedPress == Engine.Events.PressedAt) return gem.Locked;
        refusedPress = Engine.Events.PressedAt;
        return Refuses(gem);
    }
}
