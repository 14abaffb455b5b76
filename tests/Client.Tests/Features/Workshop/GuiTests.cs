using System.Numerics;
using Ostrevan.EditorModule;
using Ostrevan.EditorModule.LayoutScopes;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Workshop;

/// <summary>Panels that are told anew in each frame.</summary>
public sealed class GuiTests : IDisposable
{
    readonly Engine engine = OneGame.Begin();
    SceneObject? panel;

    public void Dispose() => panel?.Destroy();

    void Show(Action tell)
    {
        panel = new SceneObject("Panel", new RectTransform()) { new Canvas(), GuiPanel.Create(Vector2.One, tell) }.Awaken();
        engine.Frame(0.1f);
    }

    Label[] Labels => [.. panel!.GetComponentsInChildren<Label>()];

    [Fact]
    public void WhatIsToldAgainStaysAndTheRestGoes()
    {
        string[] lines = ["a", "b", "c"];
        Show(() => Array.ForEach(lines, line => Gui.Label(line)));
        var first = Labels[0];
        lines = ["d", "e"];
        engine.Frame(0.1f);
        Assert.Equal(["d", "e"], Labels.Select(label => label.Text));
        Assert.Same(first, Labels[0]);
    }

    [Fact]
    public void AButtonTellsOnceThatItWasPressed()
    {
        var presses = 0;
        Show(() =>
        {
            if (LayoutStyles.Button(Color.Black, "Go", LayoutStyles.GetMiniButtonStyle(LayoutStyles.MiniButtonType.Left))) presses++;
        });
        panel!.GetComponentInChildren<Button>()!.Click();
        engine.Frame(0.1f);
        engine.Frame(0.1f);
        Assert.Equal(1, presses);
    }

    [Fact]
    public void AButtonCanHaveAPictureAndExplainItself()
    {
        var content = new GuiContent("Burn", "SA_ElementTypes[skull]", "All of it");
        Show(() => Gui.Button(content));
        var button = panel!.GetComponentInChildren<Button>()!;
        Assert.Equal("Icon", button.Transform.GetChild(0).Object.Name);
        Assert.DoesNotContain("All of it", Labels.Select(label => label.Text));
        button.OnPointerEnter(new PointerData());
        engine.Frame(0.1f);
        Assert.Equal(["Burn", "All of it"], Labels.Select(label => label.Text));
        button.OnPointerExit(new PointerData());
        content = "Keep";
        engine.Frame(0.1f);
        Assert.Equal(["Keep"], Labels.Select(label => label.Text));
        Assert.Null(button.Transform.GetChildWithName("Icon"));
    }

    [Fact]
    public void ScopesPutBackWhatTheyHaveChanged()
    {
        var red = new Color(1, 0, 0);
        var blue = new Color(0, 0, 1);
        var seen = new List<Color>();
        Show(() =>
        {
            using (LayoutScopesUtility.Colors(null, red, blue))
            using (new BoxStyleScope(red))
            {
                seen.AddRange([Gui.Color, Gui.ContentColor, Gui.BackgroundColor]);
                using (LayoutScopesUtility.BackgroundColor(red)) Gui.Label("in a box");
                seen.Add(Gui.BackgroundColor);
            }
            seen.AddRange([Gui.ContentColor, Gui.BackgroundColor]);
        });
        Assert.Equal([Color.White, red, blue, blue, Color.White, Color.White], seen);
        Assert.Equal(("in a box", red), (Assert.Single(Labels).Text, Labels[0].Tint));
    }
}
