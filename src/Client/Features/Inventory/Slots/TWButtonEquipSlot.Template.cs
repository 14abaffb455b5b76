namespace Ostrevan.Client;

public sealed partial class TWButtonEquipSlot
{
    public static TWButtonEquipSlot Create(Action? onClick = null, float size = 128)
    {
        var background = CollectableFace.Picture(ImageMode.Sliced);
        var element = CollectableFace.Picture();
        var slot = CollectableFace.Picture();
        var corner = new SceneObject("Slot",
            new RectTransform()) { Kit.Ornament("ring_quiet"), slot.Object.Within(new(0.16f), new(0.84f)) };
        var button = new TWButtonEquipSlot
        {
            Button = new VyrnButton { Clicked = onClick }, MainIcon = TWResourceIcon.Create(), RarityBackground = background,
            ElementIcon = element, ExtraEquipSlotIcon = slot, ElementGroup = element.Object.Within(new(0.05f, 0.05f), new(0.33f, 0.33f)),
            ExtraEquipSlotIconGroup = corner.Within(new(0.62f), new(0.98f)), SlotNumber = EquipmentSlotNumberIcon.Create(),
        };
        button.MainIcon.Rectangle!.Stretch(size / 8, size / 8, size / 8, size / 8);
        Kit.Pressable("Slot", button.Button, "slot", background.Object, button.MainIcon.Object, button.ElementGroup,
            button.ExtraEquipSlotIconGroup, button.SlotNumber.Object.Within(new(0.02f, 0.68f), new(0.32f, 0.98f)))
            .Sized(size, size).Add(button);
        button.Object.Add(DimWhenLocked(button));
        return button;
    }

    static SceneObject DimWhenLocked(TWButtonEquipSlot button)
    {
        var anyState = (VisualStateFlagType)~0;
        var dimmed = new ColorTransitioner
        {
            Targets = [button.MainIcon!.MainIcon!.Image!, button.MainIcon.SubIcon!.Image!],
            Colors = [new(anyState, Color.White.WithAlpha(0.35f), "Locked"), new(anyState, Color.White)],
        };
        return new SceneObject("Look",
            new RectTransform()) { dimmed, new SelectableVisualController { Source = button.Button, Targets = [dimmed] } };
    }
}
