namespace Ostrevan.Client;

public sealed partial class MinionVaultCellView
{
    const int CellsPerRow = 2;
    public const float RowHeight = 142;
    const float IconSize = 34, InfoSize = 52;

    public static readonly Template<VaultRowCellView> Row = new(
        "PF_MinionVaultRow", () => VaultRowCellView.Build(CellsPerRow, RowHeight, Create).GetComponent<VaultRowCellView>()!);

    public static MinionVaultCellView Create()
    {
        MinionVaultCellView cell = null!;
        var name = Kit.Text("", FontSizes.Note + 1, bold: true);
        var status = Line(Kit.Note(""));
        var time = Line(Kit.Note(""));
        var icon = new Image { KeepsAspect = true, RaycastTarget = false };
        var aside = new SceneObject("Aside", new RectTransform()).Sized(InfoSize, InfoSize);
        var picture = new SceneObject("Status", new RectTransform()) { icon }.Sized(IconSize, IconSize);
        var words = Kit.Column(2, name, status, Kit.Row(8, picture, time.Object.Sized(flexible: 1)));
        words.GetComponent<VerticalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        cell = new MinionVaultCellView
        {
            CollectableButton = VaultCollectableButton.CreateRow(() => cell.OnClickedEvent(), words, aside),
            Name = name, NameGroup = name, MissionStatusImage = new TWImage { Image = icon }, MissionStatusLabel = status,
            MissionDurationRemainingLabel = time,
        };
        picture.Add(cell.MissionStatusImage);
        cell.FillAside(aside);
        cell.CollectableButton.Object.Add(cell);
        return cell;
    }

    /// <summary>Where a click on the minion does something else, a book leads to what there is to read.</summary>
    void FillAside(SceneObject aside)
    {
        var button = CollectableButton;
        button.SecondaryButtonCanvasGroup = aside.AddComponent(new CanvasGroup());
        aside.Add(button.InfoDisplay = Sign("next", alpha: 0.4f));
        aside.Add(button.EquippedDisplay = Sign("worn", alpha: 1));
        aside.Add(button.EquipDisplay = Book());
        aside.Add(button.MissionDisplay = Book());
        button.MissionDisplay.SetActive(false);

        SceneObject Book() => Kit.Stretched(Kit.IconButton("SA_MenuIcons[book]", OnMoreInfoEvent, InfoSize)).Object;
    }

    static SceneObject Sign(string icon, float alpha)
    {
        var sign = Kit.Stretched(Kit.Icon($"SA_MenuIcons[{icon}]", InfoSize), 8);
        sign.Alpha = alpha;
        return sign.Object;
    }

    static Label Line(Label label)
    {
        label.Wraps = false;
        label.MinimumSize = 14;
        return label;
    }
}
