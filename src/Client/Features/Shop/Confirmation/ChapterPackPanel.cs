using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Client;

/// <summary>One of the things in a pack, with a button where the player may choose what exactly it is.</summary>
public sealed class ChapterPackPanel : VyrnBehaviour
{
    const string Crystal = "Crystal_";
    const float PriceHeight = SpeakerScreen.ActionsHeight;
    const float FollowerWidth = 120, PortraitWidth = 230, ChosenSize = 44, MoreSize = 112, MoreOverlap = -28;

    readonly Label title = Kit.Text("", color: Palette.Ink, bold: true, alignment: Anchor.MiddleCenter),
        help = Kit.Text("", FontSizes.Note, Palette.QuietInk, alignment: Anchor.UpperCenter);
    readonly TWResourceIcon displayImage = TWResourceIcon.Create();
    /// <summary>Of what comes in numbers, more than one lies there.</summary>
    readonly TWResourceIcon[] more = [TWResourceIcon.Create(), TWResourceIcon.Create()];
    readonly SceneObject[] heap;
    readonly TWImage followerPortrait = new() { Image = new Image { KeepsAspect = true, RaycastTarget = false } };
    readonly SceneObject followerPortraitGroup;
    readonly MenuNotificationIcon choiceIsMissing;
    readonly SceneObject priceRoom = Kit.Box("Price").Tall(PriceHeight);
    bool isMany, isCramped;

    public ChapterPackPanel()
    {
        ChoiceButton = TWButton.On(Kit.Button("", () => OnButtonCallback?.Invoke()));
        ChoiceButton.Icon = new Image { KeepsAspect = true, RaycastTarget = false };
        var chosen = new SceneObject("Chosen", new RectTransform()) { ChoiceButton.Icon }.Placed(new(0, 0.5f), new(14, 0));
        ((RectTransform)chosen.Transform).SizeDelta = new(ChosenSize);
        ChoiceButton.Object.Add(chosen);
        choiceIsMissing = MenuNotificationIcon.OnCorner(ChoiceButton);
        // Portraits have much room at their sides.
        var portrait = new SceneObject("Portrait", new RectTransform()) { followerPortrait.Image! }.StandOn(new(0.5f, 0), default);
        ((RectTransform)portrait.Transform).SizeDelta = new(PortraitWidth, PortraitWidth * 0.75f);
        followerPortraitGroup = new SceneObject("Follower", new RectTransform())
        {
            followerPortrait, portrait,
        }.Sized(FollowerWidth, TableKit.GoodsSize);
        heap = [.. more.Select(icon => Kit.Standing(icon, MoreSize))];
        var things = Kit.Row(MoreOverlap, followerPortraitGroup, heap[0], Kit.Standing(displayImage, TableKit.GoodsSize), heap[1]);
        things.GetComponent<HorizontalGroup>()!.ChildAlignment = Anchor.LowerCenter;
        Kit.Goods(things, title, help, ChoiceButton, priceRoom).Add(this);
        priceRoom.SetActive(false);
    }

    public TWButton ChoiceButton { get; }
    /// <summary>Opens the choice.</summary>
    public Action? OnButtonCallback { get; set; }

    /// <summary>Between others in an upright window there is room for a single thing.</summary>
    public void Cramp(bool isCramped) => ShowHeap(isMany, isCramped);

    /// <summary>Alone on the counter: what it is stands there in large letters, above room for its price.</summary>
    public void ShowAlone(bool isAlone)
    {
        title.FontSize = isAlone ? FontSizes.Title : FontSizes.Body;
        priceRoom.SetActive(isAlone);
    }

    /// <param name="warning">Stands below what it is for.</param>
    public void SetData(ResourceChange reward, string warning) => SetData(reward, NameOf(reward),
        (reward is ChangeObjectAdd chest && chest.IsChest()
            ? GetResourceDescription(chest.Hash, chest.GetChestTier()) : GetResourceDescription(reward)).Localize() + warning,
        reward is ChangeIntAdd gain && ResourceCache.IsFollowerCrystalHash(gain.Hash)
            ? AssetAddressUtility.ConversationPortrait(gain.ResourceType![Crystal.Length..]) : "");

    /// <param name="portraitAddress">Of the follower whom it is for, if there is one.</param>
    public void SetData(ResourceChange reward, string titleText, string helpText, string portraitAddress = "")
    {
        displayImage.SetImage(reward);
        Tell(titleText, helpText, portraitAddress);
        if (portraitAddress != "" || reward is not ChangeIntAdd { Value: > 2 }) return;
        ShowHeap(isMany: true, isCramped);
        foreach (var icon in more) icon.SetImage(reward);
    }

    public void SetData(string iconAddress, string titleText, string helpText)
    {
        displayImage.SetIconAddress(iconAddress);
        Tell(titleText, helpText);
    }

    /// <summary>Of what can be chosen, the button names the first: element, set or slot.</summary>
    /// <param name="currentChoice">Is made when there is none yet.</param>
    public void SetData(IResourceChangeWithChoice reward, ref ResourceChangeChoice? currentChoice)
    {
        ChoiceButton.Object.SetActive(true);
        if (reward is not ChangeItemObjectAddWithChoice item) return;
        item.InvalidateChoice();
        currentChoice ??= new ChangeItemObjectAddWithChoice.ChangeChoice { GearType = GearType.None, Element = ElementType.None };
        var choice = (ChangeItemObjectAddWithChoice.ChangeChoice)currentChoice;
        var category = $"{item.PossibleGearTypes![0].AsGearCategory()}";
        var kind = category + item.Rarity;
        SetData(AssetAddressUtility.ResourceIcon(kind.ToLowerInvariant()),
            WithLevel($"[{kind}_NAME]".ToUpperInvariant().Localize(), item.Level), TellWhatIsOpen(item));
        var (chosen, icon) = NameChoice(item, choice);
        ShowChoice(chosen, isMissing: !reward.ValidateChoiceData(currentChoice), icon);
    }

    /// <summary>A sentence for each choice.</summary>
    static string TellWhatIsOpen(ChangeItemObjectAddWithChoice item)
    {
        (bool IsOpen, string Help)[] choices =
        [
            (item.CanChooseGearTypeOption, "[RANDOM_ITEM_CHOOSE_SLOT_HELP]"),
            (item.CanChooseElementOption, "[RANDOM_ITEM_CHOOSE_ELEMENT_HELP]"),
            (item.CanChooseGearSetOption, "[RANDOM_ITEM_CHOOSE_SET_HELP]"),
        ];
        return string.Join(' ', choices.Where(choice => choice.IsOpen).Select(choice => choice.Help.Localize()));
    }

    static (string Name, string IconAddress) NameChoice(
        ChangeItemObjectAddWithChoice item, ChangeItemObjectAddWithChoice.ChangeChoice choice) => item switch
    {
        { CanChooseElementOption: true } when choice.Element != ElementType.None =>
            (choice.Element.Localize(), AssetAddressUtility.GemTypeIcon(choice.Element)),
        { CanChooseElementOption: false, CanChooseGearSetOption: true } when !string.IsNullOrEmpty(choice.GearSet) =>
            (GetGearSetName(choice.GearSet), AssetAddressUtility.GearSetIcon(choice.GearSet)),
        { CanChooseElementOption: false, CanChooseGearSetOption: false, CanChooseGearTypeOption: true }
            when choice.GearType != GearType.None => (GetGearName(choice.GearType), AssetAddressUtility.GearIcon(choice.GearType)),
        _ => ("[SELECT_HEADER]", ""),
    };

    /// <summary>The button says what has been chosen, or asks.</summary>
    public void ShowChoice(string chosen, bool isMissing, string iconAddress = "")
    {
        ChoiceButton.SetText(chosen);
        ChoiceButton.SetIconActive(iconAddress != "");
        if (iconAddress != "") ChoiceButton.SetIcon(iconAddress);
        ChoiceButton.Object.SetActive(true);
        choiceIsMissing.SetData(isMissing);
    }

    /// <summary>Shows what the choice has come to.</summary>
    public void ShowChosen(ICollectable collectable)
    {
        displayImage.SetCollectableIcon(collectable);
        title.Text = WithLevel(LocalizationUtility.GetRarityCollectableName(collectable, collectable.RarityIndex), collectable.ActualLevel);
    }

    void Tell(string titleText, string helpText, string portraitAddress = "")
    {
        ShowHeap(isMany: false, isCramped);
        followerPortraitGroup.SetActive(portraitAddress != "");
        followerPortrait.SetImageAddress(portraitAddress);
        title.SetLocalizedText(titleText);
        help.SetLocalizedText(helpText);
        ChoiceButton.Object.SetActive(false);
    }

    void ShowHeap(bool isMany, bool isCramped)
    {
        (this.isMany, this.isCramped) = (isMany, isCramped);
        heap.SetActive(isMany && !isCramped);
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
        return LocalizationUtility.GetAmountOf(amount > 1 ? amount.Localize() : "", GetResourceName(reward, allowPlural: amount > 1));
    }
}
