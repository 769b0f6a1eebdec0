using System.Text;

namespace TarloEngine;

/// <summary>A date and time in whole seconds.</summary>
[Data(TarloDataType.Date)]
public partial class DateData : BaseData
{
    /// <summary>Seconds since 1970-01-01.</summary>
    public long timeSeconds;

    private DateTime _date;
    private bool _timeDirty = true;

    /// <summary>The machine's local date and time.</summary>
    public static DateData getNow() => DateControl.getNow();
    public static DateData getNatureNow() => DateControl.getNow();

    public static DateData createByTimeSeconds(long seconds)
    {
        var date = new DateData();
        date.initByTimeSeconds(seconds);
        return date;
    }

    /// <summary>Takes a date as it reads, whatever its zone.</summary>
    public void initByDateTime(DateTime dateTime)
    {
        timeSeconds = TimeUtils.getTimeSecondsByDateTime(dateTime);
        _date = dateTime;
        _timeDirty = false;
    }

    public void initByTimeMillis(long ms) => initByTimeSeconds(ms / 1000);

    public void initByTimeSeconds(long seconds)
    {
        timeSeconds = seconds;
        _timeDirty = true;
    }

    public int getYear() => date.Year;
    public int getMonth() => date.Month;
    public int getDay() => date.Day;
    public int getHour() => date.Hour;
    public int getMinute() => date.Minute;
    public int getSecond() => date.Second;

    public long getTimeSeconds() => timeSeconds;
    public long getTimeMillis() => timeSeconds * 1000;

    public DateData cloneDate() => createByTimeSeconds(timeSeconds);

    public bool before(DateData other) => timeSeconds < other.timeSeconds;
    public bool after(DateData other) => timeSeconds > other.timeSeconds;
    public bool equalsDate(DateData other) => timeSeconds == other.timeSeconds;

    public void addTime(long seconds) => initByTimeSeconds(timeSeconds + seconds);

    /// <summary>Writes "1970-01-02 00:00:00", or only the day.</summary>
    public void writeToStringBuilder(StringBuilder builder, bool onlyDay = false) => TimeUtils.writeDate(builder, date, onlyDay);

    public override string ToString()
    {
        var builder = new StringBuilder(20);
        writeToStringBuilder(builder);
        return builder.ToString();
    }

    protected override void afterRead() => _timeDirty = true;

    private DateTime date
    {
        get
        {
            if (!_timeDirty)
                return _date;
            _timeDirty = false;
            return _date = DateTime.UnixEpoch.AddSeconds(timeSeconds);
        }
    }
}
