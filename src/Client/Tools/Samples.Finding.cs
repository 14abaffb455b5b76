using System.Reflection;

namespace Ostrevan.Client.Tools;

static partial class Samples
{
    /// <summary>What the menu is told that does not open without it, by the method beside its template.</summary>
    public static VyrnMenu.MenuData? Find(Template template, Member member)
    {
        const BindingFlags own = BindingFlags.Static | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var menu = template.Prototype.GetComponent<VyrnMenu>()!;
        object[] given = [member, menu, template];
        for (var type = menu.GetType(); type != typeof(VyrnMenu); type = type.BaseType!)
            if (Array.Find(type.GetMethods(own), static method => method.IsDefined(typeof(SampleAttribute))) is { } sample)
                return (VyrnMenu.MenuData?)sample.Invoke(
                    null, [.. sample.GetParameters().Select(asked => given.First(asked.ParameterType.IsInstanceOfType))]);
        return null;
    }
}
