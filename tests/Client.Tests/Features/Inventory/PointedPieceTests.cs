using Ostrevan.Client.Tests.Presentation.Input;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Inventory;

public sealed class PointedPieceTests : IDisposable
{
    readonly DeviceBench bench = new();

    public void Dispose() => bench.Dispose();

    [Fact]
    public void AGamepadShowsItsButtonOnThePieceThatItPointsAt()
    {
        var pieces = Enumerable.Range(0, 2).Select(_ => VaultCollectableButton.CreateTile(() => { })).ToArray();
        bench.Push(MenuSystem.LayerType.Primary, "Pieces", [.. pieces.Select(piece => piece.Object.Sized(150, 150))]);
        bench.Frames();
        Assert.Equal("", FindMarked());
        bench.Press(GamepadButton.LeftStick);
        Assert.Equal("0", FindMarked());
        bench.Press(GamepadButton.DPadRight);
        Assert.Equal("1", FindMarked());

        string FindMarked() => string.Concat(pieces.Index()
            .Where(piece => piece.Item.ControllerIconCallout!.ControllerImage.Object.ActiveInHierarchy).Select(piece => piece.Index));
    }
}
