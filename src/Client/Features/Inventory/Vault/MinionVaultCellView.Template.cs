using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class MinionVaultCellView
{
    const int CellsPerRow = 2;
    public const float RowHeight = 142;
    const float IconSize = 34, InfoSize = 52, InfoRoom = InfoSize + 14;

    public static readonly Template<VaultRowCellView> Row = new(
        "PF_MinionVaultRow", () => VaultRowCellView.Build(CellsPerRow, RowHeight, Create).GetComponent<VaultRowCellView>()!);

    public static MinionVaultCellView Create()
    {
        MinionVaultCellView cell = null!;
        var name = Line(Kit.Text("", FontSizes.Note + 1, bold: true));
        var status = Line(Kit.Note(""));
        var time = Line(Kit.Note(""));
        var icon = new Image { KeepsAspect = true, RaycastTarget = false };
        var info = Kit.IconButton("SA_MenuIcons[book]", () => cell.OnMoreInfoEvent(), InfoSize).Object;
        var picture = new SceneObject("Status", new RectTransform()) { icon }.Sized(IconSize, IconSize);
        var words = Kit.Column(2, name, status, Kit.Row(8, picture, time.Object.Sized(flexible: 1)));
        words.GetComponent<VerticalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        var sign = VaultCollectableButton.ChosenSign(new Vector2(1, 0.28f));
        cell = new MinionVaultCellView
        {
            CollectableButton = VaultCollectableButton.CreateRow(() => cell.OnClickedEvent(), words, info, sign), Name = name,
            NameGroup = name, ChosenSign = (RectTransform)sign.Transform,
            MissionStatusImage = new TWImage { Image = icon }, MissionStatusLabel = status,
            MissionDurationRemainingLabel = time, MoreInfo = info,
        };
        picture.Add(cell.MissionStatusImage);
        cell.CollectableButton.Object.Add(cell);
        return cell;
    }

    static Label Line(Label label)
    {
        label.Wraps = false;
        label.MinimumSize = 14;
        return label;
    }
}
