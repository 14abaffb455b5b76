namespace Ostrevan.Client;

/// <summary>Currencies for the bar above a menu, and objects lifted out of the menu to stand above its dark.</summary>
public static class MenuUtility
{
    public static readonly string[] DefaultCurrencyOptions = ["Coin", "Gem", "Crown"];

    /// <summary>Hears when a menu lifts its object out and puts it back.</summary>
    public interface IParentListener
    {
        void OnParentMessage(string message);
    }

    /// <summary>Shows what a cost or a reward touches. Menus with another bar are left alone.</summary>
    public static void UpdateSystemBarCurrenciesFromResourceChanges(
        VyrnMenu? menu, IEnumerable<ResourceChange?> resourceChanges, string[]? possibleCurrencies = null,
        bool useDefaultCurrencyPossibilities = true)
    {
        if (!menu.Exists() || menu.SystemBarMode != SystemBarModeType.Currency) return;
        menu.SystemBarCurrencies = GetSystemBarCurrenciesFromResourceChanges(
            resourceChanges, possibleCurrencies, useDefaultCurrencyPossibilities);
        if (MenuSystem.Get(MenuSystem.LayerType.Utility) is { } bars && bars.TryGetMenu<SystemBarMenuCurrency>(out var bar))
            bar.UpdateDisplayedCurrencies(new SystemBarMenuCurrency.InitData(menu.SystemBarCurrencies));
    }

    public static string[] GetSystemBarCurrenciesFromResourceChanges(
        IEnumerable<ResourceChange?> resourceChanges, string[]? possibleCurrencies = null, bool useDefaultCurrencyPossibilities = true)
    {
        return [.. resourceChanges.OfType<ResourceChange>().Select(change => change.GetResourceHash()).Where(IsShown)
            .Select(hash => ResourceCache.HashType[hash]).Distinct()];

        bool IsShown(int hash)
        {
            if (!ResourceCache.HashType.TryGetValue(hash, out var type)) return false;
            if (!useDefaultCurrencyPossibilities && possibleCurrencies == null) return ResourceCache.IsCurrencyHash(hash);
            return useDefaultCurrencyPossibilities && DefaultCurrencyOptions.Contains(type) || possibleCurrencies?.Contains(type) == true;
        }
    }

    public static void HighlightObjects(
        IReadOnlyList<SceneObject?>? monoObjects, Transform highlightParent,
        ref Dictionary<SceneObject, TutorialMenu.HighlightObjectData>? highlighted)
    {
        if (monoObjects == null)
        {
            Debug.LogError("monoObjects is null!");
            return;
        }
        highlighted ??= [];
        // All places are taken down before the first object leaves its own.
        foreach (var thing in monoObjects)
            if (!thing.Exists()) Debug.LogError("monoObjects is null!");
            else if (!highlighted.ContainsKey(thing)) AddToHighlightObjects(highlighted, thing);
        foreach (var thing in monoObjects)
            if (thing.Exists()) HighlightObject(thing, highlightParent, ref highlighted);
    }

    public static void HighlightObjects(
        IReadOnlyList<Selectable>? selectables, Transform highlightParent,
        ref Dictionary<SceneObject, TutorialMenu.HighlightObjectData>? highlighted) =>
        HighlightObjects(selectables?.Select(selectable => selectable.Object).ToArray(), highlightParent, ref highlighted);

    public static void HighlightObject(
        SceneObject? monoObject, Transform highlightParent, ref Dictionary<SceneObject, TutorialMenu.HighlightObjectData>? highlighted)
    {
        if (!monoObject.Exists())
        {
            Debug.LogError("monoObject is null!");
            return;
        }
        highlighted ??= [];
        var isNew = !highlighted.ContainsKey(monoObject);
        if (isNew)
        {
            AddToHighlightObjects(highlighted, monoObject);
            Tell(monoObject, "ObjectAboutToGetNewParent");
        }
        Move(monoObject, highlightParent);
        if (isNew) Tell(monoObject, "ObjectHasNewParent");
    }

    /// <summary>Takes down where an object stands. Its neighbours keep their places while it is away.</summary>
    public static void AddToHighlightObjects(Dictionary<SceneObject, TutorialMenu.HighlightObjectData> highlighted, SceneObject monoObject)
    {
        var parent = monoObject.Transform.Parent;
        var group = parent?.Object.GetComponent<LayoutGroup>();
        var holder = group is { Enabled: true } ? HoldSize((RectTransform)parent!) : null;
        if (group != null) group.Enabled = false;
        highlighted.Add(monoObject,
            new TutorialMenu.HighlightObjectData(parent, monoObject.Transform.SiblingIndex, ParentLayoutGroup: group, SizeHolder: holder));
    }

    /// <summary>A group at rest has no size of its own, and all around it would move.</summary>
    static LayoutElement HoldSize(RectTransform place)
    {
        const int overAllOthers = 100;
        var size = place.Size;
        return place.Object.AddComponent(
            new LayoutElement
            {
                MinWidth = size.X, PreferredWidth = size.X, MinHeight = size.Y, PreferredHeight = size.Y, LayoutPriority = overAllOthers,
            });
    }

    /// <summary>Puts everything back that still exists.</summary>
    public static void ReturnHighlightedObjects(Dictionary<SceneObject, TutorialMenu.HighlightObjectData>? highlighted)
    {
        if (highlighted == null) return;
        foreach (var (thing, place) in highlighted)
            if (thing.Exists() && (place.Parent == null || place.Parent.Object.Exists())) Move(thing, place.Parent);
        foreach (var (thing, place) in highlighted.OrderBy(entry => entry.Value.SiblingIndex))
        {
            if (!thing.Exists()) continue;
            if (place.SiblingIndex >= 0) thing.Transform.SiblingIndex = place.SiblingIndex;
            Tell(thing, "ObjectParentRestored");
        }
        foreach (var place in highlighted.Values)
        {
            if (place.ParentLayoutGroup.Exists()) place.ParentLayoutGroup.Enabled = true;
            if (place.SizeHolder.Exists()) place.SizeHolder.Object.Destroy(place.SizeHolder);
        }
        highlighted.Clear();
    }

    /// <summary>A thing that fills its parent would grow with a larger one.</summary>
    static void Move(SceneObject thing, Transform? parent)
    {
        var size = (thing.Transform as RectTransform)?.Size;
        thing.Transform.SetParent(parent);
        if (size != null) ((RectTransform)thing.Transform).SetSize(size.Value);
        Tell(thing, "ParentHasChanged");
    }

    static void Tell(SceneObject thing, string message)
    {
        foreach (var listener in thing.GetComponentsInChildren<IParentListener>(includeInactive: true)) listener.OnParentMessage(message);
    }
}
