using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Client;

/// <summary>One of the things in a pack, with a button where the player may choose what exactly it is.</summary>
public sealed class ChapterPackPanel : VyrnBehaviour
{
    readonly Label title = Kit.Text("", color: Palette.Ink, bold: true, alignment: Anchor.MiddleCenter),
        help = Kit.Text("", FontSizes.Note, Palette.QuietInk, alignment: Anchor.UpperCenter);
    const float MoreSize = 112, MoreOverlap = -28;

    readonly TWResourceIcon displayImage = TWResourceIcon.Create();
    /// <summary>Of what comes in numbers, more than one lies there.</summary>
    readonly TWResourceIcon[] more = [TWResourceIcon.Create(), TWResourceIcon.Create()];
    readonly SceneObject[] heap;
    readonly MenuNotificationIcon choiceIsMissing;

    public ChapterPackPanel()
    {
        ChoiceButton = TWButton.On(Kit.Button("", () => OnButtonCallback?.Invoke()));
        choiceIsMissing = MenuNotificationIcon.OnCorner(ChoiceButton);
        heap = [.. more.Select(icon => Kit.Standing(icon, MoreSize))];
        heap.SetActive(false);
        var things = Kit.Row(MoreOverlap, heap[0], Kit.Standing(displayImage, TableKit.GoodsSize), heap[1]);
        things.GetComponent<HorizontalGroup>()!.ChildAlignment = Anchor.LowerCenter;
        Kit.Goods(things, title, help, ChoiceButton).Add(this);
    }

    public TWButton ChoiceButton { get; }
    /// <summary>Opens the choice.</summary>
    public Action? OnButtonCallback { get; set; }

    public void SetData(ResourceChange reward) => SetData(reward, NameOf(reward),
        reward is ChangeObjectAdd chest && chest.IsChest()
            ? GetResourceDescription(chest.Hash, chest.GetChestTier()) : GetResourceDescription(reward));

    public void SetData(ResourceChange reward, string titleText, string helpText)
    {
        displayImage.SetImage(reward);
        Tell(titleText, helpText);
        if (reward is not ChangeIntAdd { Value: > 2 }) return;
        heap.SetActive(true);
        foreach (var icon in more) icon.SetImage(reward);
    }

    public void SetData(string iconAddress, string titleText, string helpText)
    {
        displayImage.SetIconAddress(iconAddress);
        Tell(titleText, helpText);
    }

    /// <summary>Of what can be chosen, the first is asked for: element, set or slot.</summary>
    /// <param name="currentChoice">Is made when there is none yet.</param>
    public void SetData(IResourceChangeWithChoice reward, ref ResourceChangeChoice? currentChoice)
    {
        ChoiceButton.Object.SetActive(true);
        if (reward is not ChangeItemObjectAddWithChoice item) return;
        item.InvalidateChoice();
        currentChoice ??= new ChangeItemObjectAddWithChoice.ChangeChoice { GearType = GearType.None, Element = ElementType.None };
        var choice = (ChangeItemObjectAddWithChoice.ChangeChoice)currentChoice;
        var category = $"{item.PossibleGearTypes![0].AsGearCategory()}";
        var (chosen, question) = item.CanChooseElementOption
            ? (choice.Element == ElementType.None ? "" : choice.Element.Localize(), "[RANDOM_ITEM_CHOOSE_ELEMENT_HELP]")
            : item.CanChooseGearSetOption
                ? (string.IsNullOrEmpty(choice.GearSet) ? "" : GetGearSetName(choice.GearSet), "[RANDOM_ITEM_CHOOSE_SET_HELP]")
            : item.CanChooseGearTypeOption
                ? (choice.GearType == GearType.None ? "" : GetGearName(choice.GearType), "[RANDOM_ITEM_CHOOSE_SLOT_HELP]")
            : ("", "");
        var kind = category + item.Rarity;
        SetData(AssetAddressUtility.ResourceIcon(kind.ToLowerInvariant()),
            WithLevel($"[{kind}_NAME]".ToUpperInvariant().Localize(), item.Level), question);
        ShowChoice(chosen == "" ? "[SELECT_HEADER]" : chosen, isMissing: !reward.ValidateChoiceData(currentChoice));
    }

    /// <summary>The button says what has been chosen, or asks.</summary>
    public void ShowChoice(string chosen, bool isMissing)
    {
        ChoiceButton.SetText(chosen);
        ChoiceButton.Object.SetActive(true);
        choiceIsMissing.SetData(isMissing);
    }

    /// <summary>Shows what the choice has come to.</summary>
    public void ShowChosen(ICollectable collectable)
    {
        displayImage.SetCollectableIcon(collectable);
        title.Text = WithLevel(LocalizationUtility.GetRarityCollectableName(collectable, collectable.RarityIndex), collectable.ActualLevel);
    }

    void Tell(string titleText, string helpText)
    {
        heap.SetActive(false);
        title.SetLocalizedText(titleText);
        help.SetLocalizedText(helpText);
        ChoiceButton.Object.SetActive(false);
    }

    static string WithLevel(string name, int level) => level > 0 ? "[COLLECTABLE_NAME_LEVEL]".Localize(name, level) : name;

    static string NameOf(ResourceChange reward)
    {
        if (reward is ChangeObjectAdd added && added.IsCollectable())
        {
            added.GetCollectableVariables(out var level, out var rarity, out _, out var id);
            return WithLevel(SimpleListItemFullName.GetCollectableNameString(added.Hash, id, rarity), level);
        }
        if (reward is ChangeObjectAdd chest && chest.IsChest()) return GetResourceName(chest.Hash, chest.GetChestTier());
        var amount = reward.GetAmount(alwaysPositive: true);
        var name = GetResourceName(reward, allowPlural: amount > 1).Localize();
        return amount > 1 ? "[N_X_Y]".Localize(name, amount.Localize()) : name;
    }
}
