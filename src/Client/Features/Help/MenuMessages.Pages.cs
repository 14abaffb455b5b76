namespace Ostrevan.Client;

public static partial class MenuMessages
{
    public static readonly MenuMessage<HowToPagedMenu.InitData> ShowPages = new("ShowPagedTutorial");
    public static readonly MenuMessage<Tutorials.Id> ShowPagesOf = new(ShowPages.Name);
}
