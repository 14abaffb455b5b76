using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class StatusEffectIcon
{
    public const float Size = 64;
    const float TargetSize = 30, PlateMargin = 10;

    public static Template<StatusEffectIcon> Buff { get; } = new("StatusEffectBuff", () => BuildFramed(isDebuff: false));
    public static Template<StatusEffectIcon> Debuff { get; } = new("StatusEffectDebuff", () => BuildFramed(isDebuff: true));

    /// <summary>What an enemy can do by itself: a line drawing on a plate.</summary>
    public static Template<StatusEffectIcon> Passive { get; } = new("StatusEffectPassive", () =>
    {
        var plate = Picture(AssetAddressUtility.PassiveFrameIcon());
        return Build(AssetAddressUtility.PassiveFrameMask(), PlateMargin, frame: null, plate);
    });

    static StatusEffectIcon BuildFramed(bool isDebuff)
    {
        var frame = Picture(AssetAddressUtility.StatusEffectIconFrame(isDebuff));
        return Build(AssetAddressUtility.StatusEffectIconFrameMask(isDebuff), margin: 0, frame, plate: null);
    }

    static StatusEffectIcon Build(string mask, float margin, Image? frame, Image? plate)
    {
        var picture = Picture();
        var target = Picture();
        var hits = new Image { Color = Color.Clear };
        var focus = Kit.Ornament("focus");
        var icon = new StatusEffectIcon
        {
            Button = new VyrnButton(), Icon = new TWImage { Image = picture }, TargetImage = new TWImage { Image = target },
            Frame = frame == null ? null : new TWImage { Image = frame },
            IconMask = new TWSoftMask { Mask = new SoftMask { Sprite = Kit.Sprite(mask) } },
            TurnsRemainingLabel = Count(Anchor.LowerRight), StackCountLabel = Count(Anchor.UpperLeft), InteractionImage = hits,
        };
        var place = new SceneObject("StatusEffect", new RectTransform())
        {
            hits, icon, icon.Button, icon.Icon, icon.TargetImage, icon.IconMask, new PoolableObject { MaxPoolSize = 40 },
            new ControlLook { Body = hits, Focus = focus },
        }.Sized(Size, Size);
        if (plate != null) place.Add(Kit.Stretched(plate).Object);
        place.Add(new SceneObject("Masked", new RectTransform().Stretch()) { icon.IconMask.Mask!, Kit.Stretched(picture, margin).Object });
        if (frame != null)
        {
            place.Add(icon.Frame!);
            place.Add(Kit.Stretched(frame).Object);
        }
        place.Add(new SceneObject("Target",
            new RectTransform { SizeDelta = new Vector2(TargetSize) }) { target }.Placed(Vector2.Zero, new Vector2(-6)));
        place.Add(new[] { icon.TurnsRemainingLabel.Object, icon.StackCountLabel!.Object, Kit.Stretched(focus, -6).Object });
        foreach (var unseen in new[] { picture.Object, target.Object }) unseen.SetActive(false);
        focus.Enabled = false;
        return icon;
    }

    static Image Picture(string address = "") =>
        new() { Sprite = address == "" ? null : Kit.Sprite(address), KeepsAspect = true, RaycastTarget = false };

    static Label Count(Anchor corner) => Kit.Stretched(
        new Label
        {
            FontSize = FontSizes.Note, Bold = true, Alignment = corner, RaycastTarget = false,
            Look = new TextLook(Outline: 6, OutlineColor: Palette.Night),
        }, -4);
}
