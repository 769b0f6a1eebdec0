/*
 * Checks trigger rows as data, without running them. One test sends a nested program through both
 * byte forms and through clone, and compares each result with dataEquals; the other checks how
 * TriggerConfig sorts rows into groups.
 */
using static TarloEngine.TriggerFunctionType;
using static Tarlo.Tests.TriggerCode;

namespace Tarlo.Tests;

public class TriggerRecordTests
{
    [Fact]
    public void AProgramComesBackEqualInEveryForm()
    {
        using var log = new LogCapture();
        BytesControl.init();
        // Relies on the ids from TriggerBoolean to TriggerString being consecutive, with a data
        // class registered for each.
        for (int id = TarloDataType.TriggerBoolean; id <= TarloDataType.TriggerString; id++)
            Assert.Equal(id, BytesControl.getDataByID(id)!.getDataID());
        var list = new TriggerListData();
        list.value.add(new TriggerFloatData { value = 0.5f });
        // Holds what is easily lost on the way: nested blocks, an empty block, a list value and a
        // bare TriggerObjData.
        TriggerConfigData config = trigger(7, OnGameStart,
            call(If, call(And, true, call(LessThanLong, 1L, 2L)), new[] { call(ForLoop, 2, new[] { print("a") }) }, Array.Empty<TriggerFuncData>()),
            call(SetSVar, "list", list, new TriggerObjData()));
        config.conditions = [call(IsNull, call(GetSVar, "key"))];

        var full = new BytesWriteStream();
        config.writeBytesFull(full);
        var read = new TriggerConfigData();
        read.readBytesFull(new BytesReadStream(full.getByteArray()));
        Assert.True(config.dataEquals(read));

        var simple = new BytesWriteStream();
        config.writeBytesSimple(simple);
        read = new TriggerConfigData();
        read.readBytesSimple(new BytesReadStream(simple.getByteArray()) { isStrict = true });
        Assert.True(config.dataEquals(read));

        var copy = (TriggerConfigData)config.clone()!;
        // Changes an argument deep inside the copy. If clone shared it with config, both would
        // change and still be equal.
        Assert.True(config.dataEquals(copy));
        ((TriggerStringData)copy.actions[1].args[0]).value = "other";
        Assert.False(config.dataEquals(copy));
        Assert.Equal(config.toDataString(), read.toDataString());
    }

    [Fact]
    public void ProgramsOfTheSharedGroupBelongToEveryGroupOfTheirType()
    {
        var dic = new IntObjectMap<TriggerConfigData>();
        foreach ((int id, int type, int group) in new[] { (1, 2, 0), (2, 2, 1), (3, 1, 1) })
            dic.put(id, new TriggerConfigData { id = id, groupType = type, groupID = group });
        TriggerConfig.setDic(dic);
        TriggerConfig.afterReadConfigAll();
        string idsOf(int type, int group) => TriggerConfig.getGroupDic(type, group) is { } rows ? string.Join(' ', rows.getSortedKeyList().toArray()) : "none";
        // Row 1 has group 0, so it also shows up in group 1 beside row 2. Group 5 has no row of
        // its own and gets no dictionary, not even one with the shared row.
        Assert.Equal(("1 2", "1", "none"), (idsOf(2, 1), idsOf(2, 0), idsOf(2, 5)));
        Assert.Equal(("3", "none", "none"), (idsOf(1, 1), idsOf(1, 2), idsOf(3, 1)));
        TriggerConfig.setDic(new());
        TriggerConfig.afterReadConfigAll();
    }
}
