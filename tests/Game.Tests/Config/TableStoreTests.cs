using System.Buffers.Binary;
using System.Text;

namespace Bannerhall.Game.Tests;

/// <summary>The store and the two caches over it, with tables written byte by byte.</summary>
public sealed class TableStoreTests : IDisposable
{
    readonly RunningGame game = new();
    readonly RunningGame.Entered entered;
    readonly List<string> errors = [];

    public TableStoreTests()
    {
        entered = game.Enter();
        Log.Written += (level, message, _) =>
        {
            if (level == Engine.LogLevel.Error) lock (errors) errors.Add(message);
        };
    }

    public void Dispose()
    {
        entered.Dispose();
        game.Dispose();
    }

    [Fact]
    public void Cells_have_the_text_of_their_type()
    {
        TestTables.Load(new StoreFile().Table("t", [("a", 1), ("b", 4), ("c", 5), ("d", 9), ("e", 2), ("f", 3)],
            (7, [-7, true, 0.5f, uint.MaxValue, ""])));
        Assert.Equal("-7`|'True`|'0.5`|'`|'4294967295`|'", JsDBMgr.GetInfo("t", 7));
        Assert.Equal("", JsDBMgr.GetInfo("t", 8));
    }

    [Theory]
    [InlineData(1234567f, "1234567")]
    [InlineData(12345678f, "1.234568E+07")]
    [InlineData(0.0001f, "0.0001")]
    [InlineData(0.00001f, "1E-05")]
    [InlineData(-2.50f, "-2.5")]
    public void Floats_have_seven_digits(float value, string text)
    {
        TestTables.Load(new StoreFile().Table("t", [("a", 5)], (1, [value])));
        Assert.Equal(text, JsDBMgr.GetInfo("t", 1));
    }

    [Fact]
    public void Threads_look_up_side_by_side()
    {
        TestTables.Load(new StoreFile().Table("t", [("id", 1), ("text", 3)], (1, [1, "one"])).Table("u", [("text", 3), ("id", 1)], (1, ["another", 7])));
        Parallel.For(0, 20000, i =>
        {
            using var _ = game.Enter();
            var (table, text) = i % 2 == 0 ? ("t", "one") : ("u", "another");
            Assert.Equal(text, JsDBMgr.GetCsInfo(table, 1)!.Text("text"));
        });
    }

    [Fact]
    public void An_empty_store_and_an_empty_table_are_whole()
    {
        TestTables.Load(new StoreFile().Table("t", [("id", 1)]));
        Assert.True(JsDBMgr.inited);
        Assert.Equal((0, 0, 1f), (JsDBMgr.GetCount("t"), JsDBMgr.GetKeys("t")!.Count, JsDBMgr.progress));
        Assert.Null(JsDBMgr.GetKeys("missing"));

        using var other = new RunningGame();
        using var inside = other.Enter();
        TestTables.Load([0]);
        Assert.True(JsDBMgr.inited);
    }

    public static TheoryData<string, byte[]> Damaged => new()
    {
        { "row 1 twice", new StoreFile().Table("t", [("id", 1)], (1, [1]), (1, [1])) },
        { "table twice", new StoreFile().Table("t", [("id", 1)]).Table("t", [("id", 1)]) },
        { "cut short", ((byte[])new StoreFile().Table("t", [("id", 1)], (1, [1])))[..^3] },
        { "impossible count", new StoreFile().Table("t", [("id", 1)], count: int.MaxValue) },
        { "text", "<html>404 Not Found</html>"u8.ToArray() },
    };

    [Theory]
    [MemberData(nameof(Damaged))]
    public void A_damaged_store_is_reported(string what, byte[] store)
    {
        TestTables.Load(store);
        Assert.False(JsDBMgr.inited, what);
        Assert.True(JsDBMgr.failed);
        Assert.Contains(errors, static e => e.Contains("Data/allcfgs"));
        Assert.Equal(0, JsDBMgr.GetCount("t"));
    }

    [Fact]
    public void Rows_are_made_once_until_a_scene_loads()
    {
        TestTables.Load(new StoreFile().Table("allpick", [("id", 1), ("attribute_percent", 1)], (1, [1, 10]), (2, [2, 20]), (3, [3, 30])));
        var third = CfgMgr.Instance.GetAllpickCfg(3);
        Assert.Same(third, CfgMgr.Instance.GetAllpickCfg(3));
        Assert.Null(CfgMgr.Instance.GetAllpickCfg(4));

        var all = CfgMgr.Instance.GetAllpickCfgDic();
        Assert.Equal([3, 1, 2], all.Keys);
        Assert.Same(third, all[3]);

        ZEventCenter.DispatchEvent(new ZEvent("SCENE_START_LOAD"));
        Assert.Empty(all);
        Assert.Equal(30, CfgMgr.Instance.GetAllpickCfg(3)!.attribute_percent);
        Assert.NotSame(third, CfgMgr.Instance.GetAllpickCfg(3));
    }

    [Fact]
    public void A_row_under_a_foreign_key_is_only_found_in_the_whole_table()
    {
        TestTables.Load(new StoreFile().Table("allpick", [("id", 1), ("attribute_percent", 1)], (8, [7, 10])));
        Assert.Null(CfgMgr.Instance.GetAllpickCfg(8));
        Assert.Equal(7, CfgMgr.Instance.GetAllpickCfgDic()[8].id);
        Assert.NotNull(CfgMgr.Instance.GetAllpickCfg(8));
    }

    [Fact]
    public void Battles_read_columns_by_name_whatever_their_order_and_type()
    {
        TestTables.Load(new StoreFile().Table("friendNpc",
            [("targetPoin", 3), ("id", 1), ("viewDistance", 1), ("fightDistance", 3), ("fightType", 2), ("effect_friend", 1)],
            (4, ["1,2,3", 4, 5, " 2.5 ", 1u, 9])));
        var row = CSDatacfgManager.Instance.GetfriendNpcCfg(4)!;
        Assert.Equal((4, 5f, 2.5f, 1, "1,2,3", 9), (row.id, row.viewDistance, row.fightDistance, row.fightType, row.targetPoin, row.effect_friend));
        Assert.Same(row, CSDatacfgManager.Instance.GetfriendNpcCfgDic()[4]);

        Assert.Null(CSDatacfgManager.Instance.GetportalCfg(1));
    }

    [Fact]
    public void A_row_that_does_not_parse_is_not_kept()
    {
        TestTables.Load(new StoreFile().Table("allpick", [("id", 1), ("attribute_percent", 3)], (1, [1, "10"]), (2, [2, ""]), (3, [3, "30"])));
        var error = Assert.Throws<FormatException>(() => CfgMgr.Instance.GetAllpickCfgDic());
        Assert.Contains("allpick, row 2: \"attribute_percent\"", error.Message);
        Assert.Throws<FormatException>(() => CfgMgr.Instance.GetAllpickCfg(2));
        Assert.Equal(10, CfgMgr.Instance.GetAllpickCfg(1)!.attribute_percent);
    }

    /// <summary>The bytes of a store, wrong ones too.</summary>
    sealed class StoreFile
    {
        readonly MemoryStream bytes = new();

        public static implicit operator byte[](StoreFile file) => file.bytes.ToArray();

        public StoreFile Table(string name, (string Name, int Type)[] columns, params (int Key, object[] Cells)[] rows) =>
            Table(name, columns, rows.Length, rows);

        public StoreFile Table(string name, (string Name, int Type)[] columns, int count, params (int Key, object[] Cells)[] rows)
        {
            Write(name, 0, columns.Length);
            foreach (var column in columns) Write(column.Name, column.Type);
            Write(count);
            foreach (var (key, cells) in rows)
            {
                var row = new StoreFile();
                row.Write(cells);
                Write(key, (int)row.bytes.Length);
                row.bytes.WriteTo(bytes);
            }
            return this;
        }

        void Write(params object[] values)
        {
            var four = new byte[4];
            foreach (var value in values)
            {
                switch (value)
                {
                    case string text:
                        var encoded = Encoding.UTF8.GetBytes(text);
                        bytes.Write([(byte)encoded.Length, (byte)(encoded.Length >> 8), .. encoded]);
                        continue;
                    case bool flag: bytes.WriteByte(flag ? (byte)1 : (byte)0); continue;
                    case float number: BinaryPrimitives.WriteSingleBigEndian(four, number); break;
                    case uint number: BinaryPrimitives.WriteUInt32LittleEndian(four, number); break;
                    case int number: BinaryPrimitives.WriteInt32LittleEndian(four, number); break;
                }
                bytes.Write(four);
            }
        }
    }
}
