using Ostrevan.Client.Tools;
using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Features;

/// <summary>One screen of the sample account, opened without a server and stepped by hand.</summary>
abstract class ScreenBench : IDisposable
{
    protected ScreenBench(ServerContentFixture fixture)
    {
        Engine = OneGame.Begin();
        Screens.Register(Engine);
        Member = SampleAccounts.CreateMember(fixture.Content);
    }

    public static MenuSystem Primary => MenuSystem.Get(MenuSystem.LayerType.Primary)!;

    public Engine Engine { get; }
    public Member Member { get; }

    public void Frames(int count)
    {
        for (var i = 0; i < count; i++) Engine.Frame(1 / 30f);
    }

    /// <summary>Steps until such a menu is open and can be used.</summary>
    public T Await<T>() where T : VyrnMenu
    {
        for (var i = 0; i < 300; i++)
        {
            if (Primary is { InputBlocked: false, CurrentMenu: T { InputBlocked: false } menu }) return menu;
            Frames(1);
        }
        throw new TimeoutException($"No {typeof(T).Name}, but {Primary.CurrentMenu}.");
    }

    public virtual void Dispose() => Engine.Close();
}
