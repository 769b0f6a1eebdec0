/*
 * Drives the real-name form in a game that runs without a window: its complaints, its word to a
 * player without a connection, and starts that go on without it. The tests with a service wait for
 * the agreement, overwrite that service's settings.json and only then answer, so that the new
 * settings are there before the start goes on. Every test has a temporary folder of its own, which
 * Dispose deletes with the service's data in it.
 */
using Microsoft.Data.Sqlite;
using Tarlo.Toolkit;
using TarloGame;

namespace Tarlo.Tests;

/// <summary>The service asks for real names before anybody plays.</summary>
public sealed class RealNameTests : IDisposable
{
    /// <summary>
    /// Eighteen characters, with X as the check character. The first test also types its first
    /// sixteen alone, to have a number that is too short.
    /// </summary>
    private const string _adult = "11010119900307109X";

    private readonly string _data = Directory.CreateTempSubdirectory("name").FullName;

    public void Dispose() => Directory.Delete(_data, true);

    [Fact]
    public void AFormAsksForTheNameAndShowsEachMistake()
    {
        using var game = new RunningGame(_data, ownService: true);
        game.waitFor(() => game.sees("用户协议"));
        // The list names the channel that this game runs on, and so the form comes up; with null
        // in its place, as in the last test, nobody is asked.
        File.WriteAllText(_data + "/service/settings.json", "{ \"doVerify\": \"1\", \"channelArr\": \"" + LocalSetting.channel + "\" }");
        RunningGame.answer();
        game.waitFor(() => Hand.sees("SystemRealName"));
        Assert.False(SKeyboardControl.isOpen);
        game.host.run(500);

        // The order counts: each step mends only the mistake just shown, so that the next tap has
        // to come to the next check: name, number missing, number wrong, agreement.
        expect("姓名不能为空");
        // The spaces around the name do no harm: the next complaint is about the number.
        Hand.type("SystemRealName/inputName", " 王小明 ");
        expect("身份证号不能为空");
        Hand.type("SystemRealName/inputValue", "1101011990030710");
        expect("身份证号输入错误");
        Hand.find<TextInput>("SystemRealName/inputValue").text = _adult;
        expect("请您先确认《用户协议》与《隐私协议》");
        Hand.tap("SystemRealName/agree");
        // The frames run until the last mistake has faded from alpha 1, which expect has seen, to
        // 0.
        game.host.run(3000 + 500 + 100);
        Assert.Equal(0, Hand.find("SystemRealName/tips").alpha);

        Hand.tap("SystemRealName/authBtn");
        game.waitFor(() => game.isRunning);
        game.host.run(500);
        Assert.False(Hand.sees("SystemRealName"));
        Assert.True(SKeyboardControl.isOpen);
        Assert.DoesNotContain(game.log.lines, line => line.text.Contains("王小明") || line.text.Contains(_adult));
        Assert.Empty(game.errors);

        // Needs the open form. No frame runs between the tap and the reading, so the message has
        // to stand there, fully visible, as soon as the button is tapped.
        void expect(string mistake)
        {
            Hand.tap("SystemRealName/authBtn");
            Assert.Equal(mistake, Hand.read("SystemRealName/tips/tipsLb"));
            Assert.Equal(1, Hand.find("SystemRealName/tips").alpha);
        }
    }

    [Fact]
    public void WithoutAConnectionTheFormSpeaksToThePlayer()
    {
        using RunningGame game = new RunningGame(_data).enter();
        // The game is already running without any service, so the form is opened by hand. Its
        // complaint then comes in the message panel that game.sees reads, not in the form's own
        // tips.
        SystemRealNameLogic.show(null);
        game.waitFor(() => Hand.sees("SystemRealName"));
        game.host.run(500);
        Hand.type("SystemRealName/inputName", "王小明");
        Hand.find<TextInput>("SystemRealName/inputValue").text = _adult;
        Hand.tap("SystemRealName/agree");
        Hand.tap("SystemRealName/authBtn");
        game.waitFor(() => game.sees("网络异常，请查看当前网络状态！"));
    }

    /// <summary>A service that fails when it is asked for the name lets the player in, and says so in the game's language.</summary>
    [Fact]
    public void AFailingServiceKeepsNobodyOut()
    {
        using var game = new RunningGame(_data, ownService: true);
        game.waitFor(() => game.sees("用户协议"));
        File.WriteAllText(_data + "/service/settings.json", "{ \"doVerify\": \"1\", \"channelArr\": \"" + LocalSetting.channel + "\" }");
        // Without pooling the file is let go when the connection is disposed; a pooled connection
        // could keep it open and hinder the deletion of the folder.
        using (var database = new SqliteConnection("Data Source=" + _data + "/service/service.db;Pooling=false"))
        {
            database.Open();
            using SqliteCommand command = database.CreateCommand();
            // Only this table goes, so the service still runs and fails just where it needs the
            // identities; the player then reads of the error 500.
            command.CommandText = "DROP TABLE identities";
            command.ExecuteNonQuery();
        }
        RunningGame.answer();
        game.waitFor(() => game.sees("服务器出错，请稍后再试（500）"));
        RunningGame.answer();
        game.waitFor(() => game.isRunning);
    }

    /// <summary>A service that leaves out what it doesn't know asks nobody.</summary>
    [Fact]
    public void WithoutChannelsNobodyIsAsked()
    {
        using var game = new RunningGame(_data, ownService: true);
        game.waitFor(() => game.sees("用户协议"));
        File.WriteAllText(_data + "/service/settings.json", "{ \"doVerify\": \"1\", \"channelArr\": null, \"auditVersionDict\": null }");
        RunningGame.answer();
        game.waitFor(() => game.isRunning);
        Assert.False(GameC.remoteConfig.isAuditing());
        Assert.Empty(game.errors);
    }
}
