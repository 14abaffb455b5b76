using System.Numerics;
using Ostrevan.Client;

namespace Ostrevan.EditorModule;

/// <summary>Lies over the game at an edge of the screen, as large as what <see cref="Gui"/> tells of it in each frame.</summary>
public sealed class GuiPanel : VyrnUIBehaviour
{
    const float Margin = 12;

    readonly GuiPart root = new(GuiPartKind.Column, GuiStyle.Plain);
    readonly Action tell;

    GuiPanel(Action tell) => this.tell = tell;

    /// <param name="anchor">The edge or corner, in shares of the screen.</param>
    public static SceneObject Create(Vector2 anchor, Action tell)
    {
        var panel = new GuiPanel(tell);
        panel.root.Object.Add(panel);
        panel.root.Object.Add(new ContentFitter { Height = FitMode.Preferred });
        return panel.root.Object.Placed(anchor, (Vector2.One - 2 * anchor) * Margin);
    }

    protected override void OnLateUpdate()
    {
        Gui.Fill(root, tell);
        var width = GetComponent<VerticalGroup>()!.GetPreferred(axis: 0);
        Rectangle!.SizeDelta = new Vector2(MathF.Min(width, Engine.Screen.Width - 2 * Margin), Rectangle.SizeDelta.Y);
    }
}
