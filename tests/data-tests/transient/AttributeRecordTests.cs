/*
 * Checks the arithmetic of attributes: changes that are added and taken back, one record merged
 * into another, and items made from configured values. A change made by addAttributes returns an
 * id, and removeAttributes needs that id to undo it. The last test replaces the shared attribute
 * config before it creates items, because rounding and the upper limit come from there.
 */
using TarloData;
using Attribute = TarloData.Attribute;

namespace Tarlo.Tests;

public class AttributeRecordTests
{
    private const int _add = AttributePackage.EnumAttributesAction.ADD, _mul = AttributePackage.EnumAttributesAction.MUL, _max = AttributePackage.EnumAttributesAction.MAX;

    [Fact]
    public void changes_act_on_the_base_and_go_again()
    {
        DYAttributeData life = Attribute.createAttributes(100, 150, -1);
        long more = Attribute.addAttributes(life, 20, _add);
        Assert.Equal(120, life.value);
        // The result would pass the maximum of 150, so the value stops there. What lies above
        // isn't lost: raising the maximum by 60 lets the value rise to 210.
        long twice = Attribute.addAttributes(life, 2, _mul);
        Assert.Equal(150, life.value);
        Attribute.addAttributes(life, 60, _max);
        Assert.Equal(210, life.value);
        Assert.True(Attribute.removeAttributes(life, more) && Attribute.removeAttributes(life, twice));
        // An id works once; a second removal answers false and changes nothing.
        Assert.False(Attribute.removeAttributes(life, twice));
        Assert.Equal((100f, 100f), (life.value, life.baseValue));
    }

    /// <summary>
    /// The source is 0.5 and the target 100. mulValue adds that share of the base, 100 + 100 * 0.5
    /// = 150, while the Max kinds leave the value alone, as do an empty or null name.
    /// </summary>
    [Theory]
    [InlineData("addValue", 100.5f)]
    [InlineData("subValue", 99.5f)]
    [InlineData("mulValue", 150)]
    [InlineData("addMax", 100)]
    [InlineData("mulMax", 100)]
    [InlineData("", 100)]
    [InlineData(null, 100)]
    public void one_record_acts_on_another(string? how, float expected)
    {
        DYAttributeData target = DYAttributeData.create(100);
        AttributeHandle.attriuteMerge(DYAttributeData.create(0.5f), target, how);
        Assert.Equal(expected, target.value);
    }

    [Fact]
    public void items_are_rounded_to_what_their_type_shows()
    {
        // Each config stands at the index equal to its id, hence the nulls between 1 and 5.
        GAttributeConfig.setGDic([null, new() { id = 1, valueMax = 140 }, null, null, null, new() { id = 5, valueMax = -1, showFormat = "%" }]);
        // Each value is multiplied by 1.5: 100 becomes 150, and 0.12345 becomes 0.185175, which
        // the % format rounds to 0.1852. Tag 3, with value 0 and no config, gives no item.
        var items = Attribute.createAttributeItemArr(new SMap<int, float> { { 1, 100 }, { 3, 0 }, { 5, 0.12345f } }, 1.5f);
        Assert.Equal([(1, 150f), (5, 0.1852f)], items.Select(item => (item.tag, item.srcValue)).Order());
        DYAttributeItemData life = items.First(item => item.tag == 1);
        Attribute.updateAttributes(life.attribute);
        // The configured 140 limits the working value, while the saved source value stays at 150.
        Assert.Equal((140f, 150f), (life.attribute.value, life.cloneSaveData().srcValue));
    }
}
