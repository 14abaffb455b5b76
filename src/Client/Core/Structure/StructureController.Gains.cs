using System.Numerics;

namespace Ostrevan.Client;

// What the player has gained flies to where it is counted.
public sealed partial class StructureController
{
    const int MostTrails = 10;
    const float FlightSeconds = 0.4f, MiddleSize = 200;

    /// <param name="resourceSourceArea">Where it comes from, in the world; the middle of the screen when nobody says.</param>
    public static void UpdateDisplayedCurrenciesWithRewards(
        IReadOnlyList<ResourceChange> rewards, Rect? resourceSourceArea = null, bool consolidateResources = true)
    {
        var gains = rewards.Select(change => change.As<ChangeIntAdd>()).OfType<ChangeIntAdd>().Where(gain => ResourceCache.IsCurrencyHash(gain.Hash)).ToList();
        if (consolidateResources) gains = [.. gains.GroupBy(gain => gain.Hash).Select(same => new ChangeIntAdd(same.Key, same.Sum(gain => gain.Value)))];
        if (MenuSystem.Get(MenuSystem.LayerType.Utility)?.CurrentMenu is SystemBarMenuFull bar)
            bar.BeginPlayGainedCurrencies(gains, resourceSourceArea ?? MiddleOf(bar.Rectangle!), MostTrails, FlightSeconds);
    }

    static Rect MiddleOf(RectTransform screen)
    {
        var middle = screen.GetWorldPositionFromRectTransform(TransformExtensions.RectEdge.CenterMiddle) - new Vector2(MiddleSize / 2);
        return new Rect(middle.X, middle.Y, MiddleSize, MiddleSize);
    }
}
