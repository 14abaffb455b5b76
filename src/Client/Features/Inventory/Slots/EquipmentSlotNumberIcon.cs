namespace Ostrevan.Client;

/// <summary>Which of several slots for the same kind of gear it is. The only slot of a kind has no number.</summary>
public sealed class EquipmentSlotNumberIcon : VyrnBehaviour
{
    public required CanvasGroupController CanvasGroupController { get; init; }
    public required Label SlotNumberText { get; init; }

    public static EquipmentSlotNumberIcon Create()
    {
        var number = Kit.Text("", FontSizes.Note, bold: true, alignment: Anchor.MiddleCenter);
        var icon = new EquipmentSlotNumberIcon
        {
            CanvasGroupController = new CanvasGroupController { CanvasGroup = new CanvasGroup { Alpha = 0 } }, SlotNumberText = number,
        };
        _ = new SceneObject("Number", new RectTransform())
        {
            icon, icon.CanvasGroupController, icon.CanvasGroupController.CanvasGroup, Kit.Ornament("ring_quiet"),
            Kit.Stretched(number).Object,
        };
        return icon;
    }

    public void SetSlotNumber(EquipSlotType slot) => SetSlotNumber(slot.GetGearTypeSlotNumber());

    public void SetSlotNumber(int number)
    {
        CanvasGroupController.SetAlpha(number < 1 ? 0 : 1);
        SlotNumberText.SetLocalizedText(number);
    }
}
