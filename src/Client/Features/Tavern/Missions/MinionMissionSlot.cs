namespace Ostrevan.Client;

/// <summary>A place in the crew of a mission: who goes, or which element is asked for.</summary>
public sealed class MinionMissionSlot : VyrnBehaviour
{
    const float Height = 100, PictureSize = 84, WayOutSize = 40;

    public required TWImage MinionIcon { get; init; }
    public Label? TitleLabel { get; init; }
    public Label? StatLabel { get; init; }
    public VyrnToggle? Toggle { get; init; }

    /// <summary>Tells that another press sends home who is here.</summary>
    public SceneObject? WayOut { get; init; }

    /// <summary>Only the picture.</summary>
    public static MinionMissionSlot Create(float size)
    {
        var slot = new MinionMissionSlot { MinionIcon = NewPicture() };
        new SceneObject("Slot", new RectTransform())
        {
            Kit.Ornament("slot"), slot, slot.MinionIcon, Kit.Stretched(slot.MinionIcon.Image!, 5),
        }.Sized(size, size);
        return slot;
    }

    /// <summary>A place to fill, with who is in it.</summary>
    public static MinionMissionSlot Create(ToggleGroup group, Action onPressed)
    {
        var mark = Kit.Stretched(Kit.Ornament("chosen"), -4);
        var name = Kit.Text("", FontSizes.Note, bold: true);
        var stat = Kit.Note("");
        var slot = new MinionMissionSlot
        {
            MinionIcon = NewPicture(), TitleLabel = name, StatLabel = stat,
            Toggle = new VyrnToggle { Group = group, Mark = mark, Pressed = onPressed },
            WayOut = Kit.Medallion("SA_MenuIcons[close]", WayOutSize),
        };
        var words = Kit.Column(0, Kit.Row(10, name.Object.Sized(flexible: 1), slot.WayOut), stat);
        words.GetComponent<VerticalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        var picture = new SceneObject("Picture", new RectTransform()) { slot.MinionIcon, Kit.Stretched(slot.MinionIcon.Image!) };
        var line = Kit.Row(10, picture.Sized(PictureSize, PictureSize), words.Growing());
        ((RectTransform)line.Transform).Stretch(12, 8, 12, 8);
        Kit.Pressable("Slot", slot.Toggle, "slot", mark.Object, line).Tall(Height).Add(slot);
        return slot;
    }

    /// <param name="minion">None for a place that is free.</param>
    /// <param name="stats">What the mission asks for.</param>
    public void SetData(ElementType element, MinionDataProgress? minion, MinionStatType[] stats)
    {
        MinionIcon.SetImageAddress(minion != null ? minion.MinionData!.IconAddress()
            : element == ElementType.None
                ? AssetAddressUtility.AtlasedSpriteAddress(AssetAddressConstants.SA_ButtonIcons, "minion_free")
                : AssetAddressUtility.GemTypeIcon(element));
        TitleLabel?.SetLocalizedText(
            minion != null ? minion.GetName() : element == ElementType.None ? "[MISSION_ANYBODY]" : element.Localize());
        StatLabel?.Text = minion == null ? "" : string.Join("  ", stats.Select(stat => MissionTexts.Describe(stat, minion.GetStat(stat))));
    }

    static TWImage NewPicture() => new() { Image = new Image { KeepsAspect = true, RaycastTarget = false } };
}
