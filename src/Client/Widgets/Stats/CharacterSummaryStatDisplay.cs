namespace Ostrevan.Client;

/// <summary>A column that has as many stats as are asked for.</summary>
public sealed class CharacterSummaryStatDisplay : VyrnBehaviour
{
    readonly List<CharacterSimpleStatDisplay> createdStatItems = [];

    public required Transform ContentParent { get; init; }
    public required Template SimpleStatDisplayPrefab { get; init; }
    public IReadOnlyList<CharacterSimpleStatDisplay> CreatedStatItems => createdStatItems;

    /// <param name="isMirrored">For a column on the right of another one.</param>
    public static CharacterSummaryStatDisplay Create(bool isMirrored = false)
    {
        var content = Kit.Column(0);
        var display = new CharacterSummaryStatDisplay
        {
            ContentParent = content.Transform, SimpleStatDisplayPrefab = CharacterSimpleStatDisplay.CreateSummaryTemplate(isMirrored),
        };
        content.Add(display);
        return display;
    }

    /// <param name="index">One after the other.</param>
    public CharacterSimpleStatDisplay GetSimpleStatDisplay(int index)
    {
        if (index < createdStatItems.Count) return createdStatItems[index];
        var created = InstantiateChild<CharacterSimpleStatDisplay>(SimpleStatDisplayPrefab, ContentParent);
        createdStatItems.Add(created);
        return created;
    }
}
