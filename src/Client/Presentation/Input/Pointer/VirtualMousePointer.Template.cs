using System.Numerics;

namespace Ostrevan.Client;

public sealed partial class VirtualMousePointer
{
    const float Size = 84;

    /// <summary>A brass ring whose four claws close round what can be used.</summary>
    public static SceneObject Build(ControllerManager manager)
    {
        var claws = Enumerable.Range(0, 4).Select(static quarter => CreateClaw(quarter)).ToArray();
        var group = new CanvasGroup { BlocksRaycasts = false };
        var stick = new RectTransform { Pivot = new Vector2(0.5f, 0), SizeDelta = new Vector2(20, 62) };
        var image = new VirtualMousePointerImage
        {
            HoverObjects = [.. claws.Select(static claw => claw.Transform)], CanvasGroup = group, RightStickMovementImage = stick,
        };
        return new SceneObject("VirtualPointer", new RectTransform())
        {
            new Canvas { Order = Order, TakesHits = false },
            new SceneObject("Pointer", new RectTransform { SizeDelta = new Vector2(Size) })
            {
                new VirtualMousePointer { Manager = manager, Image = image },
                new SceneObject("Image", new RectTransform().Stretch())
                {
                    image, group, new SceneObject("Stick", stick) { Picture("pointer_stick") }, Picture("pointer"), claws,
                },
            },
        };
    }

    static SceneObject CreateClaw(int quarter) =>
        new("Claw", new RectTransform { SizeDelta = new Vector2(Size), LocalAngles = new Vector3(0, 0, quarter * 90 + 45) }) {
            Picture("pointer_claw") };

    static Image Picture(string name) => new() { Sprite = Kit.Sprite($"SA_CommonComponents[{name}]"), RaycastTarget = false };
}
