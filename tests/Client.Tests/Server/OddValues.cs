using System.Reflection;
using System.Runtime.CompilerServices;

namespace Ostrevan.Client.Tests.Server;

/// <summary>Makes up what a request could bring: of the right types, and seldom of any sense.</summary>
sealed class OddValues(int seed)
{
    /// <summary>The latter half are ids that could be in the tables, and that nothing has.</summary>
    static readonly long[] numbers =
    [
        int.MinValue, -1, 0, 1, 2, 3, 5, 10, 99, 300001, 400007, 500024, 700001, 700002, 800000, 800001, int.MaxValue,
        71, 5_000, 90_000, 190_000, 290_000, 390_000, 490_000, 590_000, 690_000, 790_000, 890_000,
    ];

    static readonly string[] texts =
    [
        "", "x", "[OKAY]", "1|Event", "Energy", "AddCitadelLevel", "UnlockFollowers", "%1%1", "\u202egold", new('w', 100_000),
        $"{new string('w', 100_000)}@example.org",
    ];

    readonly Random random = new(seed);

    /// <summary>What is of a kind of its own, and has to come from somewhere.</summary>
    public List<object> Known { get; } = [];

    /// <summary>A number that makes sense now and then.</summary>
    public long Likely { get; set; }

    public object Create(Type type) =>
        type == typeof(bool) ? random.Next(2) == 0
        : type == typeof(int) ? (int)Number()
        : type == typeof(long) ? Number()
        : type == typeof(float) ? (float)Number()
        : type == typeof(string) ? Pick(texts)
        : type.IsEnum ? Enum.ToObject(type, random.Next(-2, Enum.GetValues(type).Length + 2))
        : type.IsArray ? CreateList(type.GetElementType()!)
        : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>)
            ? Activator.CreateInstance(type, CreateList(type.GetGenericArguments()[0]))!
        : Known.FindAll(type.IsInstanceOfType) is { Count: > 0 } known ? Pick(known)
        : type.IsAbstract ? throw new NotSupportedException($"{type}") : Build(type);

    object Build(Type type)
    {
        if (type.IsValueType && type.GetConstructors().MaxBy(known => known.GetParameters().Length) is { } making)
            return making.Invoke([.. making.GetParameters().Select(part => CreateOrNone(part.ParameterType))]);
        var made = Activator.CreateInstance(type)!;
        foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public))
            field.SetValue(made, CreateOrNone(field.FieldType));
        return made;
    }

    /// <summary>Tuples have no place for nothing, but what can be left out is, sometimes.</summary>
    object? CreateOrNone(Type type) =>
        Nullable.GetUnderlyingType(type) is { } inner ? random.Next(2) == 0 ? null : Create(inner)
        : type.IsAbstract && random.Next(2) == 0 && !Known.Exists(type.IsInstanceOfType) ? null : Create(type);

    Array CreateList(Type type)
    {
        var list = Array.CreateInstance(type, random.Next(4));
        for (var i = 0; i < list.Length; i++) list.SetValue(Create(type), i);
        return list;
    }

    /// <summary>Many are the number of something that the player has.</summary>
    long Number() => random.Next(6) switch { 0 => Likely, 1 or 2 => random.Next(100), _ => Pick(numbers) };

    T Pick<T>(IReadOnlyList<T> things) => things[random.Next(things.Count)];
}
