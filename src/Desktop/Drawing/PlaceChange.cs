namespace Ostrevan.Desktop.Drawing;

/// <summary>While one place gives way to another, the window keeps its last picture, so that the new place and its controls arrive
/// together.</summary>
sealed class PlaceChange
{
    /// <summary>A place that has not come by then comes out of the dark.</summary>
    public const int MostFrames = 40;

    int framesLeft;

    /// <summary>Whether there will be a place where none is to be seen.</summary>
    public bool IsOnItsWay { get; set; }

    /// <summary>A loading picture hides the place, and goes on moving.</summary>
    public bool IsCovered { get; set; }

    /// <summary>False for the title, which must not keep players from its button.</summary>
    public bool HasPictureBefore => framesLeft > 0;

    /// <summary>To be asked once a frame.</summary>
    public bool Waits(StageState stage)
    {
        if (IsCovered || stage == StageState.Shown) framesLeft = MostFrames;
        else if (HasPictureBefore && (IsOnItsWay || stage == StageState.Dark))
        {
            framesLeft--;
            return true;
        }
        return false;
    }
}
