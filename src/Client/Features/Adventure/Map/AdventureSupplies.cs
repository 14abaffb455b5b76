using Ostrevan.Adventure;
using static Ostrevan.ShopProductData;

namespace Ostrevan.Client;

/// <summary>What the hero has left on the way: life and potions, and who sells more.</summary>
public sealed class AdventureSupplies : VyrnBehaviour
{
    const float IconSize = 50, FlaskSize = 54;

    public required SceneObject Health { get; init; }
    /// <summary>Opened beside the life. Pressed, each tells what it is good for.</summary>
    public required SceneObject Potions { get; init; }
    public required Button PotionsButton { get; init; }
    /// <summary>They have been opened or put away.</summary>
    public Action? PotionsShown { get; set; }
    public required ProgressBar PlayerHealthBar { get; init; }
    /// <summary>Around the empty bar.</summary>
    public required GraphicAlpha LowHealthPulse { get; init; }
    /// <summary>While the hero lies on the ground, in place of the merchant.</summary>
    public required TWButtonCost ReviveButton { get; init; }
    public required HubTile ShopButton { get; init; }
    /// <summary>Whose shop it is.</summary>
    public required TWImage ShopKeeper { get; init; }
    /// <summary>Counts what can be had there for nothing.</summary>
    public required MenuNotificationIcon ShopNotification { get; init; }
    /// <summary>By their types.</summary>
    public required (SceneObject Group, TWResourceIcon Icon, Label Count)[] Consumables { get; init; }

    public static AdventureSupplies Create(Func<AdventureMapMenu> getMenu)
    {
        var consumables = Enumerable.Range(0, (int)LiveEventData.ConsumableType.Count).Select(_ =>
        {
            var icon = TWResourceIcon.CreateExplained(IconSize);
            var count = Kit.Text("", FontSizes.Note, bold: true);
            count.Wraps = false;
            count.Alignment = Anchor.MiddleCenter;
            return (Kit.Column(2, icon.Object, count.Object), icon, count);
        }).ToArray();
        var potions = Kit.Panel(Kit.Row(6, [.. consumables.Select(each => each.Item1)]));
        potions.SetActive(false);
        AdventureSupplies supplies = null!;
        var flask = Kit.IconButton("SA_Resources[potionhealth]", () => supplies.ShowPotions(!potions.ActiveSelf), FlaskSize);
        var life = ProgressBar.Create("bar_life", isTold: true);
        var revive = TWButtonCost.Create(() => getMenu().ButtonReviveWithGems(), "button");
        revive.SetText("[ADVENTURE_REVIVE]");
        var shop = HubTile.Create("SA_MenuIcons[tag]", "[ADVENTURE_SHOP]", Kit.Note("").Object, () => getMenu().ButtonShowShop());
        var keeper = new TWImage { Image = shop.Picture };
        shop.Picture.Object.Add(keeper);
        var health = Kit.Panel(Kit.Row(8, Kit.Text("[ADVENTURE_WOUNDS]", bold: true).Object.Growing(), flask.Object), life.Object);
        health.GetComponent<VerticalGroup>()!.Padding = new Padding(28, 18);
        health.GetComponent<VerticalGroup>()!.Spacing = 12;
        var pulse = HealthBar.CreatePulse(isOn: true);
        supplies = new AdventureSupplies
        {
            Health = health, PlayerHealthBar = life, LowHealthPulse = pulse, ReviveButton = revive,
            Potions = potions, PotionsButton = flask, Consumables = consumables,
            ShopButton = shop, ShopKeeper = keeper, ShopNotification = MenuNotificationIcon.OnCorner(shop.Object),
        };
        health.Add(supplies);
        health.Add(pulse.Object);
        return supplies;
    }

    public void Refresh(AdventureMapMenu menu)
    {
        var run = menu.Run;
        var member = menu.NetMember!;
        var isHurtKept = run != null && run.RemainingLife != AdventureData.PERSISTANT_LIFE_DISABLED;
        Health.SetActive(isHurtKept);
        ShowShop(run is { RemainingLife: not 0 } ? AdventureShopMenu.GetProducts(menu, menu.EventData, run.ResourceId) : [], member);
        ShopKeeper.SetImageAddress(AssetAddressUtility.HeroPortrait(Path.GetFileName(menu.EventData.DisplayCharacterAddress)));
        ReviveButton.Object.SetActive(run is { RemainingLife: 0 } && run.IsOf(member.GetActiveHero()));
        if (run == null)
        {
            ShowPotions(isOpen: false);
            return;
        }
        ShowLife(run, member);
        foreach (var (index, (group, icon, count)) in Consumables.Index())
        {
            var type = (LiveEventData.ConsumableType)index;
            var owned = member.GetNumConsumables(type);
            group.SetActive(owned > 0 && menu.EventData.Allows(type));
            icon.SetBaseResourceIcon(ResourceCache.TypeHash[type.ToString()]);
            count.SetLocalizedText(owned);
        }
        var hasPotions = Array.Exists(Consumables, each => each.Group.ActiveSelf);
        PotionsButton.Object.SetActive(hasPotions);
        ShowPotions(Potions.ActiveSelf && hasPotions);
    }

    void ShowPotions(bool isOpen)
    {
        Potions.SetActive(isOpen);
        PotionsShown?.Invoke();
    }

    /// <summary>As long as something could still be bought there.</summary>
    void ShowShop(PurchasableAdventureProduct[] products, Member member)
    {
        var date = member.GetDate();
        var states = Array.ConvertAll(products, product => product.IsPurchaseRestricted(member, date));
        ShopButton.Object.SetActive(Array.Exists(states, status => status != RestrictedStatus.Unavaliable));
        ShopNotification.SetData(products.Where(
            (product, index) => states[index] == RestrictedStatus.None && product.ShowNotificationIcon(member)).Count());
    }

    void ShowLife(AdventureEventProgressResource run, Member member)
    {
        var hero = member.GetActiveHero()!.GetCharacterDataProgress(
            member, isPvP: false, ignoreSpells: false, disableItemAbilities: false, addSpellSetBonuses: true);
        var whole = hero.CurrentStats!.GetMaxLife(applyLifeBonus: true);
        var left = run.IsHurt(member.GetActiveHero()) ? Math.Min(run.RemainingLife, whole) : whole;
        PlayerHealthBar.Initialise(left, whole);
        LowHealthPulse.Object.SetActive(left <= 0);
    }

    /// <summary>For which a fallen hero gets up.</summary>
    public void ShowPrice(Member member) =>
        ReviveButton.SetCostText(member, GameVariables.Inst.Adventure.GemReviveCostResourceChange, out _);
}
