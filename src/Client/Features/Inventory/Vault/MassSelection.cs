using static Ostrevan.Utility.CollectableUtility;

namespace Ostrevan.Client;

/// <summary>What a player has chosen to take apart. What is worn, locked or busy is never chosen for him, and what has become so since
/// he chose it is let go.</summary>
sealed class MassSelection(Member member)
{
    /// <summary>By resource id, in the order in which they were chosen.</summary>
    readonly OrderedDictionary<long, Choice> choices = [];

    public long[] Chosen => [.. choices.Keys];

    public bool Has(long resourceId) => choices.ContainsKey(resourceId);
    public void Clear() => choices.Clear();

    /// <summary>What is locked needs a yes, and what is busy stays.</summary>
    /// <param name="shown">As the list knows it, which may be ahead of the account.</param>
    public void Press(ICollectable shown, Action onChanged)
    {
        if (member.GetCollectable(shown.ResourceId) is not { } owned) return;
        if (Has(shown.ResourceId)) Toggle();
        else if (!owned.CanBeConsumed(out var reason) && reason != CONSUME_ERROR_USER_LOCKED)
            MessageDialog.ShowMessage("[SALVAGE_HEADER]", reason);
        else if (shown.IsLocked() || owned.IsLocked())
            MessageDialog.ShowMessage("[SALVAGE_HEADER]", "[FAVOURITE_ITEM_SALVAGE_CONFIRM]", "[CANCEL_HEADER]", "[YES_HEADER]", answer =>
            {
                if (answer == MessageDialog.Result.Accept) Toggle();
            });
        else Toggle();

        void Toggle()
        {
            this.Toggle(shown);
            onChanged();
        }
    }

    public void Toggle(ICollectable collectable)
    {
        if (!choices.Remove(collectable.ResourceId)) Add(collectable);
    }

    /// <returns>Whether some have come in addition.</returns>
    public bool AddAll(IEnumerable<ICollectable> shown, int highestRarity)
    {
        var added = shown.Where(collectable => collectable.RarityIndex <= highestRarity && IsFree(collectable)).ToArray();
        foreach (var collectable in added) Add(collectable);
        if (added.Length == 0) return false;
        GameNotificationMenu.ShowGameNotification(
            "[MASS_SALVAGE_HEADER]",
            (added.Length > 1 ? "[NOTIFICATION_MASS_SALVAGE_SELECT_RARITY_N]" : "[NOTIFICATION_MASS_SALVAGE_SELECT_RARITY]")
                .Localize(added.Length.Localize()),
            AssetAddressUtility.AtlasedSpriteAddress(AssetAddressConstants.SA_ButtonIcons, "salvage"),
            headerRarityColour: (RarityType)highestRarity);
        return true;
    }

    public bool HasMore(IEnumerable<ICollectable> shown, int rarity) =>
        shown.Any(collectable => collectable.RarityIndex == rarity && IsFree(collectable));

    /// <summary>Compares the choices with what the account says by now.</summary>
    /// <returns>Whether some had to go.</returns>
    public bool Review()
    {
        long[] changed = [.. choices.Where(choice => HasChanged(choice.Key, choice.Value)).Select(choice => choice.Key)];
        foreach (var id in changed) choices.Remove(id);
        return changed.Length > 0;
    }

    /// <summary>What the player has locked or put on a moment ago is known when the server has answered. What he presses until then
    /// is not meant.</summary>
    public IEnumerator<Wait> SendAsync(VyrnMenu menu, Action<long[]> send)
    {
        var meant = choices.ToArray();
        if (IsAnswerDue())
            yield return Wait.While(() => IsAnswerDue() || menu.InputBlocked);
        choices.Clear();
        foreach (var (id, choice) in meant) choices.Add(id, choice);
        Review();
        if (Chosen is { Length: > 0 } ids) send(ids);

        bool IsAnswerDue() => menu.NetClient?.GetSyncList().Count > 0;
    }

    void Add(ICollectable collectable) => choices.Add(collectable.ResourceId, new Choice(collectable.IsLocked(), IsWorn(collectable)));

    bool IsFree(ICollectable collectable) =>
        !Has(collectable.ResourceId) && collectable.CanBeConsumed(out _) && !IsWorn(collectable);

    bool IsWorn(ICollectable collectable) => collectable.IsEquippedInAnyLoadout(member, out _);

    bool HasChanged(long id, Choice choice) =>
        member.GetCollectable(id) is not { } owned || owned.IsLocked() && !choice.WasLocked || IsWorn(owned) && !choice.WasWorn
        || !owned.CanBeConsumed(out var reason) && reason != CONSUME_ERROR_USER_LOCKED;

    /// <summary>The player knew what was special about it.</summary>
    readonly record struct Choice(bool WasLocked, bool WasWorn);
}
