using System.Text.Json;

namespace TarloEngine;

/// <summary>An object with a number that no other object of the process has.</summary>
public class BaseSerialData : IJsonRecord
{
    private static long _dataSerialID = 10000;
    private long _serialID = newSerialID();

    /// <summary>The next number.</summary>
    public static long newSerialID() => Interlocked.Increment(ref _dataSerialID);

    /// <summary>Setting a number raises the counter, so that later numbers stay above it.</summary>
    public long serialID
    {
        get => _serialID;
        set
        {
            _serialID = value;
            long last = Interlocked.Read(ref _dataSerialID);
            while (value > last)
            {
                long seen = Interlocked.CompareExchange(ref _dataSerialID, value, last);
                if (seen == last)
                    break;
                last = seen;
            }
        }
    }

    /// <summary>Gives the object a fresh number.</summary>
    public long resetSerialID() => _serialID = newSerialID();

    public virtual void writeMembers(JsonOut json)
    {
        json.name(nameof(serialID));
        json.value(_serialID);
    }

    public virtual bool readMember(string name, ref Utf8JsonReader json)
    {
        if (name != nameof(serialID))
            return false;
        if (Json.isForeign)
            _serialID = json.GetInt64();
        else
            serialID = json.GetInt64();
        return true;
    }
}
