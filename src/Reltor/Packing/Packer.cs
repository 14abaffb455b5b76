using System.Collections;
using System.Collections.Concurrent;
using System.Runtime.CompilerServices;

namespace Reltor;

/// <summary>Writes and reads the values of one type. Packers are made once and shared by all threads.</summary>
abstract class Packer
{
    static readonly ConcurrentDictionary<Type, Packer> Packers = new(ScalarPackers.All);

    public static Packer<T> For<T>() => (Packer<T>)For(typeof(T));

    public static Packer For(Type type) => Packers.GetOrAdd(type, Create);

    public abstract void WriteObject(Blob blob, object value);

    /// <summary>Reads a value, into <paramref name="target"/> where one is given and the type can be filled.</summary>
    public abstract object ReadObject(Blob blob, object? target);

    static Packer Create(Type type)
    {
        if (type.IsEnum) return Make(typeof(EnumPacker<>), type);
        if (type.IsArray) return CreateForArray(type);
        if (IsGeneric(type, typeof(Optional<>))) return Make(typeof(OptionalPacker<>), type.GetGenericArguments());
        if (Array.Exists(type.GetInterfaces(), known => IsGeneric(known, typeof(ISelfPacked<>)))) return Make(typeof(SelfPacker<>), type);
        if (type.IsValueType && (typeof(ITuple).IsAssignableFrom(type) || typeof(IPlainValues).IsAssignableFrom(type)))
            return Make(typeof(TuplePacker<>), type);
        if (IsGeneric(type, typeof(List<>))) return Make(typeof(ListPacker<>), type.GetGenericArguments());
        if (IsGeneric(type, typeof(Dictionary<,>))) return Make(typeof(MapPacker<,>), type.GetGenericArguments());
        if (typeof(IList).IsAssignableFrom(type)) return Make(typeof(UnknownPacker<>), [type], "bad!");
        if (type.IsDefined(typeof(BlobPackAttribute), inherit: true)) return Make(typeof(ClassPacker<>), type);
        return Make(typeof(UnknownPacker<>), [type], "object does not have BlobPack attribute");
    }

    static Packer CreateForArray(Type type) => type.GetArrayRank() switch
    {
        1 => Make(typeof(ArrayPacker<>), type.GetElementType()!),
        2 => Make(typeof(GridPacker<>), type.GetElementType()!),
        _ => Make(typeof(UnknownPacker<>), [type], "multidimensional array!"),
    };

    static bool IsGeneric(Type type, Type definition) =>
        type.IsGenericType && type.GetGenericTypeDefinition() == definition;

    static Packer Make(Type packer, params Type[] types) => Make(packer, types, []);

    static Packer Make(Type packer, Type[] types, params object[] arguments) =>
        (Packer)Activator.CreateInstance(packer.MakeGenericType(types), arguments)!;
}

abstract class Packer<T> : Packer
{
    public abstract void Write(Blob blob, T value);

    public abstract T Read(Blob blob);

    /// <summary>Reads a value into what a new object already holds, where that saves making another.</summary>
    public virtual T ReadMember(Blob blob, T? current) => Read(blob);

    public override void WriteObject(Blob blob, object value) => Write(blob, (T)value);

    public override object ReadObject(Blob blob, object? target) => Read(blob)!;

    /// <summary>Writes a byte that tells whether the value is absent, and the value when it is not.</summary>
    public void WriteOptional(Blob blob, T? value)
    {
        blob.Pack(value is null);
        if (value is not null) Write(blob, value);
    }

    public T? ReadOptional(Blob blob) => blob.UnpackBool() ? default : Read(blob);
}
