using System.Collections;
using System.Reflection;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Bannerhall.LocalServer;

/// <summary>How the server's documents are written and read.</summary>
static class SavedJson
{
    public static readonly JsonSerializerOptions Options = new()
    {
        IncludeFields = true, AllowDuplicateProperties = false, WriteIndented = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver(),      // else it is there only once something has been written or read
    };

    /// <summary>For what is looked at before it is read.</summary>
    public static readonly JsonDocumentOptions Strict = new() { AllowDuplicateProperties = false };

    /// <summary>Reads a document whole. One that is JSON and has nothing where something must be, say "Bag": null, is damaged all the same.</summary>
    /// <exception cref="JsonException">It is damaged.</exception>
    public static T Read<T>(byte[] text) where T : class
    {
        if (!text.Contains((byte)'"')) throw new JsonException("it names nothing");      // {} would read as one that begins
        return Whole(JsonSerializer.Deserialize<T>(text, Options));
    }

    /// <exception cref="JsonException">It is damaged.</exception>
    public static T Whole<T>(T? document) where T : class
    {
        new Gaps().Refuse(document, typeof(T).Name);
        return document!;
    }

    /// <summary>Looks for places where nothing stands and something must: a member that a new object has, or an entry of a list.</summary>
    sealed class Gaps
    {
        readonly Dictionary<Type, (MemberInfo Member, Func<object, object?> ValueOf, bool IsNeeded)[]> members = [];

        public void Refuse(object? value, string name)
        {
            switch (value)
            {
                case null: throw new JsonException($"{name} is missing");
                case string or ValueType: return;
                case IDictionary map: RefuseAny(map.Values, name); return;
                case IEnumerable list: RefuseAny(list, name); return;
            }
            if (!members.TryGetValue(value.GetType(), out var known)) members[value.GetType()] = known = [.. MembersOf(value.GetType())];
            foreach (var (member, valueOf, isNeeded) in known)
                if (valueOf(value) is var held && (held != null || isNeeded)) Refuse(held, member.Name);
        }

        void RefuseAny(IEnumerable entries, string name)
        {
            foreach (var entry in entries)
            {
                if (entry is ValueType) return;      // so are all others
                Refuse(entry, name);
            }
        }

        static IEnumerable<(MemberInfo, Func<object, object?>, bool)> MembersOf(Type type)
        {
            var begun = type.GetConstructor([]) == null ? null : Activator.CreateInstance(type);
            foreach (var property in type.GetProperties())
                if (property.CanWrite && IsSaved(property, property.PropertyType)) yield return (property, property.GetValue, IsNeeded(property.GetValue));
            foreach (var field in type.GetFields(BindingFlags.Public | BindingFlags.Instance))
                if (IsSaved(field, field.FieldType)) yield return (field, field.GetValue, IsNeeded(field.GetValue));

            bool IsNeeded(Func<object, object?> valueOf) => begun != null && valueOf(begun) != null;
        }

        static bool IsSaved(MemberInfo member, Type type) => !type.IsValueType && !member.IsDefined(typeof(JsonIgnoreAttribute), inherit: true);
    }
}
