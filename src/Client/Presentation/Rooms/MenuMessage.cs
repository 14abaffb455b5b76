using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;

namespace Ostrevan.Client;

/// <summary>What a menu can tell the room's controller, or other menus. Buttons and links know it by its name alone.</summary>
public record MenuMessage(string Name);

/// <summary>A message that says something more. Several may share a name: what comes with it tells them apart.</summary>
public sealed record MenuMessage<T>(string Name) : MenuMessage(Name)
{
    /// <summary>Whether it is this one, sent by its name.</summary>
    public bool TryRead(string message, object? sent, [MaybeNullWhen(false)] out T data)
    {
        data = default;
        return message == Name && TryRead(sent, out data);
    }

    /// <summary>Any tuple will do that has such items.</summary>
    public bool TryRead(object? sent, [MaybeNullWhen(false)] out T data)
    {
        (var fits, data) = sent is T read ? (true, read) : (false, default(T));
        if (fits || sent is not ITuple tuple || !typeof(T).IsAssignableTo(typeof(ITuple))) return fits;
        object?[] items = [.. Enumerable.Range(0, tuple.Length).Select(index => tuple[index])];
        var types = typeof(T).GetGenericArguments();
        if (types.Length != items.Length || types.Zip(items).Any(item => !item.First.IsInstanceOfType(item.Second))) return false;
        data = (T)Activator.CreateInstance(typeof(T), items)!;
        return true;
    }
}
