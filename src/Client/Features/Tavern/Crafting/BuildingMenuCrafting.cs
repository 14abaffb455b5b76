using static Ostrevan.Client.ChooseCraftingAttribute;
using ChangeChoice = Ostrevan.ChangeItemObjectAddWithChoice.ChangeChoice;

namespace Ostrevan.Client;

/// <summary>Makes a piece of gear. What can come of it, and how good it may be, is told before.</summary>
public sealed class BuildingMenuCrafting : BuildingRecipeMenu
{
    int recipeIndex;
    string recipeName = "";
    SceneObject choiceRow = null!;

    public required ChooseCraftingAttribute SlotSelectionButton { get; init; }
    public required ChooseCraftingAttribute ElementSelectionButton { get; init; }
    public required ChooseCraftingAttribute SetSelectionButton { get; init; }
    public required ChooseItemResultView ItemResultView { get; init; }

    public ChangeItemObjectAddWithChoice CraftRecipeResult { get; private set; } = null!;
    public ChangeChoice Choice { get; private set; } = new();

    bool HasChoice => CraftRecipeResult.CanChooseGearTypeOption || CraftRecipeResult.CanChooseElementOption
        || CraftRecipeResult.CanChooseGearSetOption;

    [Template(Address + "Armorer"), Template(Address + "Artisan"), Template(Address + "Weaponsmith")]
    static SceneObject Build()
    {
        BuildingMenuCrafting menu = null!;
        menu = new BuildingMenuCrafting
        {
            SlotSelectionButton = CreateButton(Choose), ElementSelectionButton = CreateButton(Choose),
            SetSelectionButton = CreateButton(Choose), ItemResultView = ChooseItemResultView.Create(),
        };
        menu.choiceRow = Kit.Row(
            10, menu.SlotSelectionButton.Object, menu.ElementSelectionButton.Object, menu.SetSelectionButton.Object);
        return Build(menu, [Kit.Inset(menu.CraftingRarityRangeLabel.Object), menu.choiceRow], menu.ItemResultView.Object.Growing());

        void Choose() => menu.ButtonOpenCraftSelectionMenu();
    }

    [Sample]
    static MenuData Sample() => new InitData("Weaponsmith", 3);

    public override void LoadData(MenuData? menuData)
    {
        var data = menuData!.As<InitData>();
        recipeIndex = data.Recipe;
        recipeName = GameVariables.GetFollowerCraftingRecipeName(recipeIndex, ResourceCache.TypeHash[data.Follower]).RecipeName;
        ShowRecipe(data.Follower, LocalizationUtility.TradeRecipeName(recipeName), $"[{recipeName.ToUpperInvariant()}_DESCRIPTION]");
        CraftRecipeResult = (ChangeItemObjectAddWithChoice)GameVariables.GetFollowerCraftingResult(recipeName, data.Follower);
        CraftRecipeResult.KeepSetsWithPieces(NetMember!.GetDate());
        var rarities = BuildingTexts.FindChances(Follower).Select(chance => chance.Rarity).ToArray();
        // What is shown is the least that can come of it.
        CraftRecipeResult.Rarity = (int)rarities.Min();
        CraftRecipeResult.Level = GameVariables.GetCraftedLevel(Follower.LevelCap, CraftRecipeResult.Rarity);
        if (!CraftRecipeResult.CanChooseElementOption && rarities.Max() < GameVariables.Inst.ItemElementUnlockRarity)
            CraftRecipeResult.PossibleElements = [];
        ElementSelectionButton.Object.SetActive(CraftRecipeResult.PossibleElements is not []);
        ItemResultView.Initialise(NetMember!, CraftRecipeResult);
        choiceRow.SetActive(HasChoice);
        SetChoice(new ChangeChoice());
        base.LoadData(menuData);
    }

    protected override void RefreshDisplay()
    {
        ShowCost(GameVariables.GetFollowerCraftingCostRecipe(recipeName, FollowerType, Follower.Level).Changes);
        CraftingRarityRangeLabel.Text = BuildingTexts.DescribeChances(Follower);
        OfferFor(ResourceCost, DoCraftButton, isReady: CraftRecipeResult.CanMake(Choice, NetMember!.GetDate()));
    }

    /// <summary>What can come of it begins anew, at its top.</summary>
    void SetChoice(ChangeChoice choice)
    {
        Choice = choice;
        var result = CraftRecipeResult;
        ShowChoice();
        ItemResultView.SetData(
            Filter(result.CanChooseGearTypeOption, result.PossibleGearTypes, choice.GearType, GearType.None),
            result.CanChooseElementOption ? Filter(canChoose: true, result.PossibleElements, choice.Element, ElementType.None) : [],
            Filter(result.CanChooseGearSetOption, result.PossibleGearSets, choice.GearSet ?? "", ""), result.CanChooseNonCraftables);
    }

    void ShowChoice()
    {
        var (type, element, set) = (Choice.GearType, Choice.Element, Choice.GearSet ?? "");
        Show(SlotSelectionButton, CraftingAttribute.Slot, CraftRecipeResult.CanChooseGearTypeOption, "[CHOOSE_ITEM_TYPE]",
            type == GearType.None ? null : (AssetAddressUtility.GearIcon(type), LocalizationCodesUtility.GetGearName(type)));
        Show(ElementSelectionButton, CraftingAttribute.Element, CraftRecipeResult.CanChooseElementOption, "[CHOOSE_ITEM_ELEMENT]",
            element == ElementType.None ? null : (AssetAddressUtility.MasteryIcon((int)element), $"[ELEMENT_{(int)element:00}_NAME]"));
        Show(SetSelectionButton, CraftingAttribute.Set, CraftRecipeResult.CanChooseGearSetOption, "[CHOOSE_ITEM_SET]",
            set == "" ? null : (AssetAddressUtility.GearSetIcon(set), $"[GEARSET_{set.ToUpperInvariant()}_SET_NAME]"));
    }

    /// <param name="chosen">Its icon and name.</param>
    void Show(ChooseCraftingAttribute button, CraftingAttribute attribute, bool canChoose, string question,
        (string Icon, string Name)? chosen)
    {
        if (chosen is { } value) button.SetIcon(value.Icon, active: true);
        else button.SetData(attribute, canChoose, FollowerType, random: !canChoose);
        button.SetDescription(chosen?.Name ?? (canChoose ? question : "[ATTRIBUTE_RANDOM_NAME]"));
    }

    /// <summary>Everything that is possible, until the player has chosen.</summary>
    static T[] Filter<T>(bool canChoose, T[]? possible, T choice, T none) =>
        canChoose && !Equals(choice, none) ? [choice] : possible ?? [];

    public void ButtonOpenCraftSelectionMenu() => MenuSystem.BeginPushChildMenu(
        MenuSystem.LayerType.Popup, AssetAddressConstants.Menu_ChooseItem, new ChooseItemMenu.InitData(
            LocalizationUtility.TradeRecipeName(recipeName), $"[{recipeName.ToUpperInvariant()}_DESCRIPTION]", OnSelectionMade,
            CraftRecipeResult, Choice));

    void OnSelectionMade(GearType gearType, ElementType element, string gearSet)
    {
        SetChoice(new ChangeChoice
        {
            ChoiceKey = CraftRecipeResult.ChoiceKey, GearType = CraftRecipeResult.CanChooseGearTypeOption ? gearType : GearType.None,
            Element = CraftRecipeResult.CanChooseElementOption ? element : ElementType.None,
            GearSet = CraftRecipeResult.CanChooseGearSetOption ? gearSet : "",
        });
        RefreshDisplay();
    }

    /// <summary>A second press must not pay for another one unasked.</summary>
    protected override void OnCrafted()
    {
        SetChoice(new ChangeChoice());
        base.OnCrafted();
    }

    protected override void ButtonDoCraft() => Craft(room => room.Do_FollowerCraftWithChoice(FollowerHash, recipeIndex, Choice));
}
