using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class DailiesTaskCellView
{
    public const float CardWidth = 394, RowHeight = 120;

    const float IconSize = 84, RewardSize = 52, SubtitleHeight = 29;

    /// <summary>A slip of paper with one thing to do.</summary>
    public static readonly Template<DailiesTaskCellView> Card = new("PF_CellView_Daily", () => BuildCard(isNext: false));

    /// <summary>The first one: it is what the player does next.</summary>
    public static readonly Template<DailiesTaskCellView> NextCard = new("PF_CellView_DailyNext", () => BuildCard(isNext: true));

    /// <summary>A line of a long list.</summary>
    public static readonly Template<DailiesTaskCellView> Row = new("PF_CellView_DailyRow", BuildRow);

    /// <summary>One that stands alone.</summary>
    internal static DailiesTaskCellView CreateCard() => BuildCard(isNext: false);

    static DailiesTaskCellView BuildCard(bool isNext)
    {
        var (cell, ring) = Create(isNext ? Palette.Ink : Palette.Cream, isNext ? Palette.QuietInk : Palette.Quiet);
        var texts = Kit.Column(2, cell.TitleLabel, cell.SubtitleLabel);
        cell.BringsLabel = Kit.Note("", cell.SubtitleLabel.Color);
        var gains = Kit.Row(14, cell.BringsLabel.Object.Growing(), cell.RewardArea);
        texts.GetComponent<VerticalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        var (gap, edge) = isNext ? (8, 18) : (14, 24);
        var content = Kit.Column(gap, Kit.Row(16, ring, texts.Growing()).Tall(104), Kit.Spacer(), cell.ProgressBar, gains.Tall(RewardSize));
        ((RectTransform)content.Transform).Stretch(26, edge, 26, edge);
        if (isNext)
        {
            var go = Kit.CallToAction("", () => cell.OnButtonEvent());
            cell.GoLabel = go.Object.GetComponentInChildren<Label>(includeInactive: true);
            content.Add(go);
        }
        else gains.Add(Kit.Icon("SA_MenuIcons[next]", 40));
        var card = isNext ? new SceneObject("Next", new RectTransform()) { Kit.Ornament("parchment"), content }
            : Kit.Pressable("Daily", CreateButton(cell), "panel", content);
        card.Add(cell);
        ((RectTransform)card.Transform).SizeDelta = new Vector2(CardWidth, 0);
        return cell;
    }

    static DailiesTaskCellView BuildRow()
    {
        var (cell, ring) = Create(Palette.Cream, Palette.Quiet);
        var texts = Kit.Column(2, cell.TitleLabel, cell.SubtitleLabel);
        texts.GetComponent<VerticalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        var content = new SceneObject("Content", new RectTransform().Stretch(20, 8, 20, 8))
        {
            new HorizontalGroup { FillsAcross = false, Spacing = 20, ChildAlignment = Anchor.MiddleLeft },
            ring, texts.Growing(), cell.ProgressBar.Object.Sized(width: 300, height: 30), cell.RewardArea.Sized(width: 130),
            Kit.Icon("SA_MenuIcons[next]", 40),
        };
        var row = Kit.Pressable("Daily", CreateButton(cell), "row", content);
        row.Add(cell);
        ((RectTransform)row.Transform).SizeDelta = new Vector2(0, RowHeight);
        return cell;
    }

    static VyrnButton CreateButton(DailiesTaskCellView cell) => new() { Clicked = cell.OnButtonEvent };

    static (DailiesTaskCellView Cell, SceneObject Ring) Create(Color ink, Color quiet)
    {
        var ((ring, icon), reward, amount) = (HubLook.Medallion(IconSize), TWResourceIcon.Create(RewardSize),
            Kit.Text("", color: ink, bold: true));
        amount.Wraps = false;
        var subtitle = Kit.Note("", quiet);
        // A long title leaves it a line.
        subtitle.Object.Add(new LayoutElement { MinHeight = SubtitleHeight });
        return (new DailiesTaskCellView
        {
            TitleLabel = Kit.Text("", color: ink, bold: true), SubtitleLabel = subtitle, Icon = icon,
            ProgressBar = ProgressBar.Create("bar_brass", isTold: true),
            RewardArea = Kit.Row(8, reward, amount), RewardIcon = reward, RewardAmountLabel = amount,
        }, ring);
    }
}
