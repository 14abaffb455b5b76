using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Where the way forks: points to one of the next stops, tells what is found there, and leads there.</summary>
public sealed class AdventureNodeUIArrow : VyrnBehaviour
{
    const float Height = 58, IconSize = 34;

    Action<int>? onChangePath;

    public required Transform Rotator { get; init; }
    public required Label NameLabel { get; init; }
    public required BundleResourceIcon[] Finds { get; init; }
    public int DestinationNodeId { get; private set; }
    public Vector3 DestinationNodePosition { get; private set; }

    public static AdventureNodeUIArrow Create()
    {
        AdventureNodeUIArrow arrow = null!;
        var icon = Kit.Icon("SA_MenuIcons[way]", IconSize);
        var name = Kit.Text("", FontSizes.Note, bold: true);
        BundleResourceIcon[] finds =
            [.. Enumerable.Range(0, FindRow.MostFinds).Select(_ => BundleResourceIcon.Create(IconSize, Palette.Cream))];
        arrow = new AdventureNodeUIArrow { Rotator = icon.Transform, NameLabel = name, Finds = finds };
        name.Wraps = false;
        name.Shrinks = true;
        var line = Kit.Row(10, [icon.Object, name.Object.Growing(), .. finds.Select(find => find.Object)]);
        ((RectTransform)line.Transform).Stretch(18, 8, 18, 8);
        Kit.Pressable("Way", new VyrnButton { Clicked = () => arrow.OnArrowPressed() }, "button", line).Tall(Height).Add(arrow);
        return arrow;
    }

    /// <param name="from">Where the player stands.</param>
    public void SetData(int nodeId, string name, Vector3 position, Vector3 from, Action<int> whenPressed)
    {
        DestinationNodeId = nodeId;
        DestinationNodePosition = position;
        onChangePath = whenPressed;
        NameLabel.SetLocalizedText(name);
        var way = position - from;
        Rotator.LocalAngles = new Vector3(0, 0, float.RadiansToDegrees(MathF.Atan2(way.Z, way.X)));
    }

    /// <param name="currencies">Knows what the money of the adventure looks like.</param>
    public void ShowFinds(IEnumerable<ResourceChange> rewards, IResourceCurrencyParent currencies)
    {
        var found = RewardUtility.GetDisplayResourceChangeRewards(rewards);
        foreach (var (index, icon) in Finds.Index())
        {
            icon.SetData(found.ElementAtOrDefault(index), currencies);
            // A bare number beside a way reads as its toll.
            if (icon.Object.ActiveSelf && icon.ResourceIcon.Label is { Text: not "" } amount) amount.Text = $"+{amount.Text}";
        }
    }

    public void OnArrowPressed() => onChangePath?.Invoke(DestinationNodeId);
}
