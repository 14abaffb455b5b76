/*
 * Checks that an equipment button shows a number for rings and artefacts and none for a weapon or
 * a spell slot, whether it is empty or given data.
 */
using Ostrevan.Client.Tests.Presentation;

namespace Ostrevan.Client.Tests.Widgets;

public sealed class EquipmentSlotNumberTests : IDisposable
{
    readonly MenuBench bench = new(new Member(validateResources: false));

    public void Dispose() => bench.Dispose();

    /// <summary>A button that shows one slot after the other forgets the number of the last.</summary>
    [Fact]
    public void OnlySlotsOfWhichThereAreSeveralHaveANumber()
    {
        var button = TWButtonEquipSlot.Create();
        button.Object.Awaken();
        foreach (var (slot, expected) in new[] {
            (EquipSlotType.Ring2, "2"), (EquipSlotType.Weapon, null), (EquipSlotType.Artefact3, "3"), (EquipSlotType.Ring1, "1") })
        {
            button.SetEmpty(slot);
            Assert.Equal(expected, Shown());
            // Helm clears the number between the two calls, so that SetData has to bring it back
            // by itself.
            button.SetEmpty(EquipSlotType.Helm);
            button.SetData(LoadoutResource.EquipSlotTypeToResourceType(slot), null);
            Assert.Equal(expected, Shown());
        }
        button.SetData(LoadoutResource.SpellEquipSlotResourceType(1), null);
        Assert.Null(Shown());
        button.Object.Destroy();

        // Reads the text only while it can be seen, since a hidden label may still hold an old
        // number.
        string? Shown() => button.SlotNumber.CanvasGroupController.Alpha > 0 ? button.SlotNumber.SlotNumberText.Text : null;
    }
}
