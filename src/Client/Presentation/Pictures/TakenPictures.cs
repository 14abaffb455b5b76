namespace Ostrevan.Client;

/// <summary>Pictures that a camera takes once. When the player has changed how well the game is drawn, or would rather not see somebody
/// on them, it takes those anew that are still in use.</summary>
static class TakenPictures
{
    static readonly List<(WeakReference<Texture> Picture, Action<Texture> Take)> taken = [];

    static TakenPictures()
    {
        SettingsManager.OnSettingsChanged += isExpensive =>
        {
            if (isExpensive) TakeAnew();
        };
        ClientRoom.OnSyncInfoDone += static sync =>
        {
            if (sync.Is(Requests.ChangePhobiaSetting)) TakeAnew();
        };
        GameManager.Ended += taken.Clear;
    }

    /// <param name="take">Has a camera draw into the picture.</param>
    public static Sprite Take(string name, int width, int height, Action<Texture> take)
    {
        var picture = new Texture(width, height);
        taken.RemoveAll(static old => FindInUse(old.Picture) == null);
        taken.Add((new(picture), take));
        take(picture);
        return new Sprite(name, picture);
    }

    static void TakeAnew() => Engine.Current.Tasks.StartSingle(TakeAnewAsync(), nameof(TakenPictures));

    /// <summary>One in each frame, the latest first: all at once would hold up the game, and what the player presses meanwhile.</summary>
    static IEnumerator<Wait> TakeAnewAsync()
    {
        foreach (var (place, take) in taken.AsEnumerable().Reverse().ToArray())
        {
            if (FindInUse(place) is not { } picture) continue;
            take(picture);
            yield return Wait.NextFrame;
        }
    }

    static Texture? FindInUse(WeakReference<Texture> place) =>
        place.TryGetTarget(out var picture) && !picture.IsReleased ? picture : null;
}
