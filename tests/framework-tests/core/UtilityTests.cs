/*
 * Pins exact results of small helpers: random draws, the scrambled integer, weighted picks, text,
 * XML and dependent steps. The tests call the helpers directly and compare against fixed values,
 * so a changed constant or rounding rule fails at once. Where bad input is reported through the
 * log, a LogCapture is opened before the call and its errors are read after it.
 */
using System.Text;

namespace Tarlo.Tests;

public class UtilityTests
{
    [Fact]
    public void SeededDrawsAreExact()
    {
        uint seed = 0;
        // The tuple reads the seed after the call, so it shows the advanced state. Both results
        // equal the new seed modulo 100: 11 gives 11 and 4382306 gives 6.
        Assert.Equal((11, 11u), (LGCRandom.random(0, 100, ref seed), seed));
        Assert.Equal((6, 4382306u), (LGCRandom.random(0, 100, ref seed), seed));
        Assert.Equal(5, LGCRandom.random(5, 5, ref seed));
        using var log = new LogCapture { needError = false };
        uint before = seed;
        // A minimum above the maximum gives 0 and one error, and leaves the seed unmoved so that
        // later draws do not shift.
        Assert.Equal((0, before), (LGCRandom.random(5, 4, ref seed), seed));
        Assert.Contains("错误参数 min:5  max:4", Assert.Single(log.errors));
    }

    [Fact]
    public void ASeedRepeatsTheSharedGenerator()
    {
        int[] draw()
        {
            MathUtils.setSeed(5);
            return [MathUtils.randomInt(), MathUtils.randomRange(3, 9), MathUtils.randomRange2(5, 5), MathUtils.randomRange(5, 5)];
        }
        int[] first = draw();
        Assert.Equal(first, draw());
        // With equal bounds randomRange2 gives the bound itself, while randomRange gives -1.
        Assert.Equal([5, -1], first[2..]);
        Assert.True(MathUtils.randomProb(1000, 1000));
        Assert.False(MathUtils.randomProb(0, 1000));
    }

    [Fact]
    public void AScrambledNumberCalculatesLikeAPlainOne()
    {
        SafeInt a = 7;
        // Division truncates toward zero. The last two cases would throw with plain int, but here
        // a zero divisor gives 0 and int.MinValue / -1 stays int.MinValue.
        Assert.Equal([3, -3, 0, int.MinValue], new int[] { a / 2, new SafeInt(-7) / 2, a / 0, new SafeInt(int.MinValue) / -1 });
        Assert.Equal(3, new SafeInt(10) * 0.35f);
        a++;
        Assert.Equal((8, new SafeInt(8), "8", 0), ((int)a, a, a.ToString(), (int)default(SafeInt)));
        Assert.False(a.Equals((object)8));
    }

    [Fact]
    public void WeightedDraws()
    {
        var tool = new RandomWeightTool([DIntData.create(1, 10), DIntData.create(2, 20), DIntData.create(0, 30)]);
        RandomWeightTool.RandomWeightNotResetLogic round = tool.createNRLogic();
        // The keys are weights, so one round holds 10 once, 20 twice and 30 not at all. Three
        // draws use up the total weight of 3 and the next round starts full; sorting removes the
        // random order.
        for (int i = 0; i < 20; i++)
            Assert.Equal([10, 20, 20], new[] { round.random(), round.random(), round.random() }.Order());
        var list = new IntList();
        tool.randomListNotRepeat(list, 2);
        Assert.Equal([10, 20], list.Order());
        using (var log = new LogCapture { needError = false })
        {
            tool.randomListNotRepeat(list, 3);
            Assert.Equal([10, 20], list.Order());
            Assert.Contains("不该为-1", Assert.Single(log.errors));
        }
        Assert.Equal(0, new RandomWeightTool([]).random());
    }

    [Fact]
    public void Texts()
    {
        Assert.Equal("3 of 5", StringUtils.replaceWithSign("$1 of $2", ["3", "5"]));
        Assert.Equal(["1023B", "1.00KB", "1.50KB", "1.00MB"], new long[] { 1023, 1024, 1536, 1048576 }.Select(size => StringUtils.toMBString(size)));
        Assert.Equal([true, false], new[] { " ^\t", " a " }.Select(StringUtils.isNoneContent));
        Assert.Equal(6, StringUtils.getAnotherIndex("(a(b)c)", "(", ")", 0));
        // The earliest hit in the text wins, not the first entry of the list: "a" is at 1, "b" at
        // 2.
        Assert.Equal((1, "a"), (StringUtils.indexOfEx("xaby", ["b", "a"], 0).index, StringUtils.indexOfEx("xaby", ["b", "a"], 0).content));
        Assert.Equal("900150983cd24fb0d6963f7d28e17f72", StringUtils.md5("abc"));
        Assert.Equal(["b", "d"], StringUtils.getValueBetween("a<b>c<d>", "<", ">"));
        var builder = new StringBuilder();
        StringUtils.writeIntWei(builder, 7, 3);
        StringUtils.writeIntWei(builder, 1234, 3);
        Assert.Equal("0071234", builder.ToString());
    }

    [Fact]
    public void XmlIsParsedAndWritten()
    {
        XML xml = XML.readXMLByString(" <list><server id=\"1\"/><server><a b=\"true\"/>text</server></list> ");
        Assert.Equal(2, xml.getChildrenByName("server").size());
        Assert.Equal((1, 0), (xml.getChildrenByNameOne("server")!.getPropertyInt("id"), xml.getPropertyInt("id")));
        Assert.Equal("<list>\n  <server id=\"1\"/>\n  <server>\n    <a b=\"true\"/>\n  </server>\n</list>\n", xml.ToString());
        xml.setProperty("text", "a < \"b\" &\n'c'");
        // XML parsers turn a raw line break in an attribute into a space, so this round trip needs
        // the writer to escape it.
        Assert.Equal("a < \"b\" &\n'c'", XML.readXMLByString("<?xml version=\"1.0\"?>" + xml).getProperty("text"));
        Assert.ThrowsAny<Exception>(() => XML.readXMLByString("<!DOCTYPE x [<!ENTITY e SYSTEM \"file:///etc/passwd\">]><x>&e;</x>"));
    }

    [Fact]
    public void StepsStartWhenTheOnesBeforeThemAreComplete()
    {
        var order = new List<int>();
        var tool = new StepTool();
        tool.addStep(1, () => order.Add(1));
        tool.addStep(2, () => order.Add(2));
        // Step 3 waits for 1 and 2 and completes itself inside its own action, so completing 2
        // runs 3 and then 4 within one call.
        tool.addStep(3, () => { order.Add(3); tool.completeStep(3); }, 1, 2);
        tool.addNext(4, () => order.Add(4));
        tool.checkStep();
        tool.completeStep(1);
        tool.completeStep(1);
        Assert.Equal([1, 2], order);
        tool.completeStep(2);
        Assert.Equal([1, 2, 3, 4], order);
        tool.clearStates();
        // Runs step 4 although the cleared states leave its predecessor incomplete.
        tool.doStepAbs(4);
        Assert.Equal([1, 2, 3, 4, 4], order);
    }
}
