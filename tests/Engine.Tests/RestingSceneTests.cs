namespace Tabletop.Tests;

public sealed class RestingSceneTests
{
    [Fact]
    public void A_screen_on_which_nothing_moves_allocates_nothing()
    {
        var engine = new Engine(content: Content.Find());
        new SceneObject("canvas", new RectTransform())
        {
            new Canvas(), new VerticalGroup(),
            Kit.Panel(Kit.Heading("Resting"), Kit.Button("Mend"), Kit.CheckBox("Hints"), Kit.Slider(0.5f), Kit.ProgressBar(0.5f, text: "86 / 120")),
        }.Awaken();
        for (var i = 0; i < 200; i++) engine.Frame(1 / 60f);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 200; i++) engine.Frame(1 / 60f);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
