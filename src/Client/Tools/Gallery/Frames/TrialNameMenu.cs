namespace Ostrevan.Client.Tools.Gallery;

/// <summary>A popup as high as its content.</summary>
sealed class TrialNameMenu : VyrnMenu
{
    [Template("Gallery/Popup")]
    static SceneObject Build()
    {
        var menu = new TrialNameMenu();
        return Kit.Popup(
            "Name your hero", menu,
            Kit.Text("The innkeeper dips her pen and waits. Whatever you say now goes into the big book.", alignment: Anchor.MiddleCenter),
            Kit.InputField("Aldra"),
            Kit.Row(Kit.Button("Not now", menu.CloseMenu), Kit.CallToAction("Write it down", menu.CloseMenu)));
    }
}
