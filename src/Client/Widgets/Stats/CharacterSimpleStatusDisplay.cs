namespace Ostrevan.Client;

/// <summary>An effect or a talent in its frame, with the turns that are left.</summary>
public sealed class CharacterSimpleStatusDisplay : CharacterSimpleStatDisplay
{
    const float Size = 64;

    public required Label StatusDurationLabel { get; init; }
    public required TWImage PassiveStatusFrame { get; init; }
    public required TWSoftMask StatusIconMask { get; init; }

    public static Template<CharacterSimpleStatusDisplay> Template { get; } = new("CharacterStatus", () =>
    {
        var frame = CreateIcon(Size);
        var mask = new TWSoftMask { Mask = new SoftMask { Enabled = false } };
        var row = new CharacterSimpleStatusDisplay
        {
            Title = Kit.Text("", bold: true), Value = Kit.Note(""), Icon = CreateIcon(Size),
            StatusDurationLabel = Kit.Note("", Palette.Brass), PassiveStatusFrame = frame, StatusIconMask = mask,
        };
        var layers = new SceneObject("Layers", new RectTransform())
        {
            frame, mask, Fill(frame.Image!),
            new SceneObject("Masked", new RectTransform().Stretch()) { mask.Mask!, Fill(row.Icon!.Image!) },
        };
        Build(row, 112, layers.Sized(Size, Size),
            Kit.Column(2, Kit.Row(Spacing, row.Title.Object.Sized(flexible: 1), row.StatusDurationLabel), row.Value!).Growing());
        return row;

        static SceneObject Fill(Image picture)
        {
            ((RectTransform)picture.Transform).Stretch();
            return picture;
        }
    });

    public void SetData(CharacterStatusDisplayData data)
    {
        SetData(data.Description, data.Name);
        SetIcon(data.IconAddress);
        StatusDurationLabel.Object.SetActive(data.TellsDuration);
        StatusDurationLabel.SetLocalizedText(
            data.Duration switch { < 0 => "[PASSIVE]", 0 => "[N_TURNS_LEFT_NONE]", 1 => "[N_TURN_LEFT]", _ => "[N_TURNS_LEFT]" },
            data.Duration.Localize());
        PassiveStatusFrame.SetImageAddress(data.IconFrameAddress);
        StatusIconMask.SetMaskAddress(data.IconFrameMaskAddress);
    }
}
