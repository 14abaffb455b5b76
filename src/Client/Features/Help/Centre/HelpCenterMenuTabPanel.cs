namespace Ostrevan.Client;

/// <summary>A page of the help centre. It is written when the menu loads.</summary>
public sealed class HelpCenterMenuTabPanel(
    HelpCenterMenu.TabType tab, Func<GameVariables, IEnumerable<SceneObject>> createContent) : VyrnTabPanel
{
    readonly ScrollView content = Kit.Scroll();

    public override int TabIndex => (int)tab;

    public static (string Name, VyrnTabPanel? Page) Create(
        HelpCenterMenu.TabType tab, Func<GameVariables, IEnumerable<SceneObject>> createContent)
    {
        var panel = new HelpCenterMenuTabPanel(tab, createContent);
        return (HelpCenterMenu.GetTabName(tab), Kit.Page(panel, panel.content.Object.Growing()));
    }

    public override void BeginInit(VyrnMenu parent, VyrnMenu.MenuData? menuData, bool initComplete)
    {
        content.Content!.Object.Add(createContent(GameVariables.Inst));
        base.BeginInit(parent, menuData, initComplete);
    }
}
