namespace Ostrevan.Desktop.Drawing;

/// <summary>While one place gives way to another, the window keeps its last picture, so that the new place and its controls arrive
/// together.</summary>
sealed class PlaceChange
{
    /// <summary>A place that has not come by then comes out of the dark.</summary>
    public const int MostFrames = 40;

    /// <summary>Other controls mostly bring another place, and so much later the old one is gone.</summary>
    const int FramesOfDoubt = 3;

    int framesLeft, doubt;

    /// <summary>Whether there will be a place where none is to be seen.</summary>
    public bool IsOnItsWay { get; set; }

    /// <summary>Whether it has not come yet: what is still to be seen is the one before.</summary>
    public bool IsLoading { get; set; }

    /// <summary>A loading picture hides the place, and goes on moving.</summary>
    public bool IsCovered { get; set; }

    /// <summary>What players use before the place.</summary>
    public object? Controls
    {
        get;
        set
        {
            if (field == value) return;
            (field, doubt) = (value, FramesOfDoubt);
        }
    }

    /// <summary>False for the title, which must not keep players from its button.</summary>
    public bool HasPictureBefore => framesLeft > 0;

    /// <summary>To be asked once a frame.</summary>
    public bool Waits(StageState stage)
    {
        if (doubt > 0) doubt--;
        var isInDoubt = doubt > 0 || IsLoading;
        if (IsCovered || stage == StageState.Shown && !isInDoubt) framesLeft = MostFrames;
        else if (HasPictureBefore && (isInDoubt || IsOnItsWay || stage == StageState.Dark))
        {
            framesLeft--;
            return true;
        }
        return false;
    }
}
