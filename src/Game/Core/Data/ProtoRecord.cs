using System.Collections;
using System.Reflection;
using Google.Protobuf;

namespace Bannerhall.Game;

/// <summary>
/// A protocol-buffer message whose public fields are numbered from 1 in the order they are written: numbers, texts and
/// lists of other records. Fields that it does not know are kept and written back.
/// </summary>
public abstract class ProtoRecord
{
    readonly FieldInfo[] fields;
    UnknownFieldSet? extension;

    protected ProtoRecord() =>
        fields = [.. GetType().GetFields(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly).OrderBy(static f => f.MetadataToken)];

    public static T Read<T>(byte[] message) where T : ProtoRecord, new()
    {
        var record = new T();
        record.Read(new CodedInputStream(message));
        return record;
    }

    void Read(CodedInputStream input)
    {
        while (input.ReadTag() is not 0 and var tag)
        {
            var number = WireFormat.GetTagFieldNumber(tag);
            if (number <= fields.Length) Take(fields[number - 1], input);
            else extension = UnknownFieldSet.MergeFieldFrom(extension, input);
        }
    }

    void Take(FieldInfo field, CodedInputStream input)
    {
        if (field.FieldType == typeof(int)) field.SetValue(this, input.ReadInt32());
        else if (field.FieldType == typeof(float)) field.SetValue(this, input.ReadFloat());
        else if (field.FieldType == typeof(string)) field.SetValue(this, input.ReadString());
        else
        {
            var one = (ProtoRecord)Activator.CreateInstance(field.FieldType.GetGenericArguments()[0])!;
            one.Read(input.ReadBytes().CreateCodedInput());
            ((IList)field.GetValue(this)!).Add(one);
        }
    }

    /// <summary>The message; what has its default value is left out.</summary>
    public byte[] ToBytes()
    {
        using var bytes = new MemoryStream();
        using (var output = new CodedOutputStream(bytes, leaveOpen: true))
        {
            for (var i = 0; i < fields.Length; i++) Write(output, i + 1, fields[i].GetValue(this)!);
            extension?.WriteTo(output);
        }
        return bytes.ToArray();
    }

    static void Write(CodedOutputStream output, int number, object value)
    {
        switch (value)
        {
            case 0 or 0f or "": return;
            case int whole:
                output.WriteTag(number, WireFormat.WireType.Varint);
                output.WriteInt32(whole);
                return;
            case float fraction:
                output.WriteTag(number, WireFormat.WireType.Fixed32);
                output.WriteFloat(fraction);
                return;
            case string text:
                output.WriteTag(number, WireFormat.WireType.LengthDelimited);
                output.WriteString(text);
                return;
        }
        foreach (ProtoRecord record in (IList)value)
        {
            output.WriteTag(number, WireFormat.WireType.LengthDelimited);
            output.WriteBytes(ByteString.CopyFrom(record.ToBytes()));
        }
    }
}
