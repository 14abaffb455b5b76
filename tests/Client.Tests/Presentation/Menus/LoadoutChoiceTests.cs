using System.Reflection;
using Tabletop;

namespace Ostrevan.Client.Tests.Presentation.Menus;

/// <summary>What the hero wears decides a fight, so it can be changed wherever the odds are told.</summary>
public sealed class LoadoutChoiceTests
{
    [Fact]
    public void EveryMenuThatHearsOfAnotherLoadoutOffersIt()
    {
        var engine = OneGame.Begin();
        Screens.Register(engine);
        var without = from address in engine.Templates.Addresses
                      let screen = engine.Assets.Hold<Template>(address)!.Prototype
                      where screen.GetComponent<VyrnMenu>() is { } menu && Hears(menu)
                          && !screen.GetComponentsInChildren<Dropdown>(includeInactive: true).Any()
                      select address;
        Assert.Equal([], without);
        engine.Close();
    }

    static bool Hears(VyrnMenu menu) => menu.GetType()
        .GetMethod("OnLoadoutChosen", BindingFlags.Instance | BindingFlags.NonPublic)!.DeclaringType != typeof(VyrnMenu);
}
