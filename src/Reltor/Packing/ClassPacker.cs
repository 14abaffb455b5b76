using System.Linq.Expressions;
using System.Reflection;

namespace Reltor;

/// <summary>Fills an object that a factory has made.</summary>
interface IObjectFiller
{
    object Fill(Blob blob, object target);
}

/// <summary>A marked class travels as the hash of its name, the hash of its members' names, and its members.</summary>
sealed class ClassPacker<T> : Packer<T>, IObjectFiller
{
    readonly int hash = Crypto.DumbHash(typeof(T));
    readonly PackedMembers members = new(typeof(T));
    readonly Func<int, T>? factory = FindFactory();

    /// <summary>Both hashes as they stand on the wire, one behind the other.</summary>
    readonly long header;

    // Compiled when first needed: a class may be written without ever being read.
    Func<T>? create;
    Action<Blob, T>? write;
    Func<Blob, T, T>? read;

    public ClassPacker() => header = (long)members.Hash << 32 | (uint)hash;

    public override void Write(Blob blob, T value)
    {
        if (value!.GetType() != typeof(T))
        {
            For(value.GetType()).WriteObject(blob, value);
            return;
        }

        write ??= members.CompileWriter<T>();
        blob.Enter();
        blob.Pack(header);
        write(blob, value);
        blob.Leave();
    }

    public override T Read(Blob blob)
    {
        var target = Create(blob.UnpackInt());

        // What the factory made decides the members.
        if (target!.GetType() == typeof(T)) return Fill(blob, target);
        return (T)((IObjectFiller)For(target.GetType())).Fill(blob, target);
    }

    public override object ReadObject(Blob blob, object? target)
    {
        if (target == null) return Read(blob)!;
        CheckClass(blob.UnpackInt(), Crypto.DumbHash(target.GetType()));
        return Fill(blob, target);
    }

    public object Fill(Blob blob, object target) => Fill(blob, (T)target)!;

    T Fill(Blob blob, T target)
    {
        if (blob.UnpackInt() != members.Hash) throw new BlobException("not unpacking the same object??");

        read ??= members.CompileReader<T>();
        blob.Enter();
        target = read(blob, target);
        blob.Leave();
        return target;
    }

    T Create(int classHash)
    {
        if (factory != null) return factory(classHash);

        CheckClass(classHash, hash);
        create ??= Expression.Lambda<Func<T>>(Expression.New(typeof(T))).Compile();
        return create();
    }

    void CheckClass(int found, int expected)
    {
        if (found != expected) throw new BlobException($"not unpacking the same object?? {found} vs {hash}");
    }

    static Func<int, T>? FindFactory()
    {
        const BindingFlags Own =
            BindingFlags.DeclaredOnly | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;
        return typeof(T).GetMethod("BlobPackCreate", Own, [typeof(int)])?.CreateDelegate<Func<int, T>>();
    }
}
