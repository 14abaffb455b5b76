using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class CollectableUpgradeEntry
{
    const float LevelWidth = 242, EvolutionWidth = 330, Height = 236, CostHeight = 92;

    public static Template<CollectableUpgradeEntry> LevelTemplate { get; } = new("LevelUpgradeEntry", () => Build(isEvolution: false));
    public static Template<CollectableUpgradeEntry> EvolutionTemplate { get; } = new(
        "EvolutionUpgradeEntry", () => Build(isEvolution: true));

    /// <summary>Tells of a single piece too whether the player has it.</summary>
    public static Template<SimpleListItem> CostTemplate { get; } =
        new("UpgradeCost", () =>
            SimpleListItem.OnTile(
                new SimpleListItem
                {
                    Icon = TWResourceIcon.Create(), HideNumberWhenOne = false, ShowMaterialFinderInsteadOfTooltip = true,
                }));

    /// <summary>A place for a list of steps. The list would cut off what stands out of its corners.</summary>
    public static SceneObject Frame(ListView steps)
    {
        steps.Padding = steps.Padding with { Left = 6, Right = 6, Top = 6 };
        return Kit.Row(steps.Object.Sized(height: Height + 30, flexible: 1));
    }

    static CollectableUpgradeEntry Build(bool isEvolution)
    {
        CollectableUpgradeEntry entry = null!;
        var picture = Kit.Ornament("slot");
        var mark = Kit.Stretched(Kit.Ornament("tile_frame"), -4);
        var title = Kit.Text("", isEvolution ? FontSizes.Heading : FontSizes.Note, bold: true, alignment: Anchor.MiddleCenter);
        var level = Kit.Text("", FontSizes.Title, bold: true, alignment: Anchor.MiddleCenter);
        title.Look = level.Look = new TextLook(Outline: 3, OutlineColor: Palette.Night);
        entry = new CollectableUpgradeEntry
        {
            IsEvolutionEntry = isEvolution, TitleLabel = title, DisplayLabel = isEvolution ? null : level,
            BackgroundImage = new TWImage { Image = picture }, CostList = ResourceList.Create(CostHeight),
            LockedGroup = Kit.Icon("SA_MenuIcons[lock]", 34), UpgradableGroup = Kit.Icon("SA_Gear[notify_better]", 34),
            ElementEvolutionHelpGroup = Kit.Icon("SA_GemTypes[icon_gemtype_multi]", 36),
            ToggleComponent = new VyrnToggle { Mark = mark, ValueChanged = isOn => entry.ToggleSelected(isOn) },
        };
        entry.CostList.RewardItemPrefab = CostTemplate;
        // A press anywhere chooses the step.
        entry.CostList.SetInteractable(interactable: true, blocksRaycasts: false);
        entry.ElementEvolutionHelpGroup.SetActive(false);
        var body = Kit.Pressable(
            entry.GetType().Name, entry.ToggleComponent, "slot",
            Kit.Stretched(picture, 5), title.Object.Within(new(0.04f, isEvolution ? 0.5f : 0.8f), new(0.96f, 0.97f)),
            level.Object.Within(new(0.1f, 0.46f), new(0.9f, 0.82f)),
            entry.CostList.Object.Within(new(0.03f, 0.03f), new(0.97f, 0.45f)), mark,
            entry.LockedGroup.Placed(Vector2.One, new Vector2(-6, -6)), entry.UpgradableGroup.Placed(Vector2.One, new Vector2(-6, -6)),
            entry.ElementEvolutionHelpGroup.Placed(new Vector2(0.5f, 0.56f)));
        body.Add(entry);
        body.Add(entry.BackgroundImage);
        ((RectTransform)body.Transform).SizeDelta = new Vector2(isEvolution ? EvolutionWidth : LevelWidth, Height);
        return entry;
    }
}
