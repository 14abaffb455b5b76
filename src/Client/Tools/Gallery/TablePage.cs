namespace Ostrevan.Client.Tools.Gallery;

static class TablePage
{
    public static SceneObject Build() => Kit.Panel(Kit.Heading("Under the lamp"), Kit.Spacer());
}
