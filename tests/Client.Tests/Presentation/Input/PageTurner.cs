using Tabletop;

namespace Ostrevan.Client.Tests.Presentation.Input;

/// <summary>Opens each further page of a screen by keys, first those inside the open one.</summary>
sealed class PageTurner(Engine engine)
{
    const int FramesToTurn = 10, MostSteps = 12;

    readonly ReachWalk walk = new(engine);
    readonly List<ToggleGroup?> groups = [];
    readonly HashSet<Toggle> turned = [];

    /// <returns>What each is called.</returns>
    public IEnumerable<string> TurnAll()
    {
        if (IsLesson())
        {
            for (var steps = 0; steps < MostSteps && IsLesson(); steps++) Press(Key.Escape);
            yield return "below its lesson";
        }
        while (FindNext() is { } page)
        {
            turned.Add(page);
            walk.Press(Key.Tab);
            page.Select();
            Press(Key.Enter);
            yield return $"{page} {page.Object.IfExists()?.GetComponentInChildren<Label>()?.Text}";
        }
    }

    static bool IsLesson() => MenuSystem.All.Any(system => system.CurrentMenu is TutorialMenu);

    Toggle? FindNext()
    {
        Toggle[] offered = [.. Selectable.All.OfType<Toggle>().Where(engine.Navigator.CanGoTo)];
        groups.AddRange(offered.OrderBy(toggle => toggle is not VyrnTabToggle).Select(toggle => toggle.Group).Distinct().Except(groups));
        return offered.Where(toggle => !toggle.IsOn && !turned.Contains(toggle)).MaxBy(toggle => groups.IndexOf(toggle.Group));
    }

    void Press(Key key)
    {
        walk.Press(key);
        for (var i = 0; i < FramesToTurn; i++) engine.Frame(0.1f);
    }
}
