using Tabletop;

namespace Ostrevan.Client.Tests.Core;

/// <summary>What looks wrong on any screen.</summary>
static class ScreenFaults
{
    const int MostCalls = 3;
    const float Tolerance = 2;

    public static IEnumerable<string> Find(Engine engine) =>
        [.. FindBareButtons(engine), .. FindNoise(engine), .. FindUnevenBars(engine), .. FindUnframed(engine)];

    /// <summary>They say neither by word nor by picture what they do.</summary>
    static IEnumerable<string> FindBareButtons(Engine engine) =>
        from button in Selectable.All.OfType<Button>()
        where engine.Navigator.CanGoTo(button) && button.Object.GetComponent<ControlLook>() != null
            && button.Object.GetComponent<Image>() is not { Color.A: 0 }
            && !button.Object.GetComponentsInChildren<Graphic>().Any(SaysSomething)
        select $"{button} is empty";

    static bool SaysSomething(Graphic graphic) => graphic is { IsActiveAndEnabled: true, Color.A: > 0 } && graphic switch
    {
        Label label => label.Text != "",
        Image image => image.Shown is { } sprite && !sprite.Name.Contains("SA_CommonComponents", StringComparison.Ordinal),
        _ => true,
    };

    /// <summary>Who goes there by keys would not see where they are.</summary>
    static IEnumerable<string> FindUnframed(Engine engine)
    {
        foreach (var control in Selectable.All.Where(engine.Navigator.CanGoTo).ToArray())
        {
            var parts = control.Object.GetComponentsInChildren<Graphic>();
            if (!parts.Any(part => part is Label or Image && SaysSomething(part))) continue;
            control.Select();
            if (!parts.Any(IsFrame)) yield return $"{control} wears no frame";
        }
    }

    static bool IsFrame(Graphic graphic) =>
        graphic is Image { IsActiveAndEnabled: true, Shown.Name: var name } && name.EndsWith("[focus]", StringComparison.Ordinal);

    /// <summary>Where everything calls, nothing is heard.</summary>
    static IEnumerable<string> FindNoise(Engine engine)
    {
        var calls = All<MenuNotificationIcon>(engine).Count(icon => icon is
            { Object.ActiveInHierarchy: true, NotificationLabel: { Text: "!", Object.ActiveInHierarchy: true } });
        if (calls > MostCalls) yield return $"{calls} things call at once";
    }

    /// <summary>What stands beside the bars of a list would not line up.</summary>
    static IEnumerable<string> FindUnevenBars(Engine engine) =>
        from list in All<ListCell>(engine).Where(row => row.Object.ActiveInHierarchy).GroupBy(
            row => (row.Transform.Parent, row.Object.Name))
        let widths = list.Select(row => row.Object.GetComponentInChildren<ProgressBar>()?.Rectangle?.Width ?? 0).Where(width => width > 0)
        where widths.Any() && widths.Max() - widths.Min() > Tolerance
        select $"{list.First()} has bars from {widths.Min():0} to {widths.Max():0}";

    static IEnumerable<T> All<T>(Engine engine) where T : Component =>
        engine.Scenes.Roots.SelectMany(root => root.GetComponentsInChildren<T>());
}
