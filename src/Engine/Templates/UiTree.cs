/*
 * Builds the node tree of a .ui file from its lines, working in the styles of a theme. Read passes
 * the lines at the margin to AddRoot; from there Add makes the nodes of a line and Fill applies
 * its words, adds the pieces of its styles and goes on to the lines below, calling Add again. Two
 * structures grow together: Children for the game's hierarchy and Cells for the layout. Nodes with
 * in= wait in guests until the whole file is read, because their host may come later. Parameters
 * carries values from a node to the pieces of its styles.
 */
using System.Globalization;

namespace Bannerhall.Engine;

/// <summary>A .ui file with its styles worked in: one root, and the row templates that follow it.</summary>
public sealed class UiTree
{
    readonly Theme theme;
    readonly List<UiNode> guests = [];

    UiTree(Theme theme, string house) => (this.theme, House) = (theme, house);

    /// <summary>The family of screens it belongs to; "" for none.</summary>
    public string House { get; }

    /// <summary>
    /// Null only while Read is running, which throws if no line has set it.
    /// </summary>
    public UiNode Root { get; private set; } = null!;

    /// <summary>Rows that the screen's code copies. Each is a hidden child of the root.</summary>
    public List<UiNode> Items { get; } = [];

    /// <summary>Whether the file holds a screen, with a panel on its root, or a piece that screens put into themselves.</summary>
    public bool IsScreen { get; private set; }

    /// <exception cref="TemplateException"/>
    public static UiTree Read(string file, string text, Theme theme)
    {
        var tree = new UiTree(theme, theme.HouseOf(file));
        foreach (var line in UiLine.Read(file, text)) tree.AddRoot(line);
        if (tree.Root is null) throw new TemplateException(file, 1, 1, "the file is empty; expected \"screen NAME\" or \"item NAME\".");
        tree.PlaceGuests();
        return tree;
    }

    /// <summary>
    /// Gives null when no row has the name. An item that opens the file is the Root and is not
    /// found here.
    /// </summary>
    public UiNode? FindItem(string name) => Items.Find(item => item.Name == name);

    /// <summary>Every node that becomes an object, parents first.</summary>
    public IEnumerable<UiNode> Nodes => Below(Root);

    /// <summary>
    /// Parents come before their children, and siblings keep their order: a with b (holding c) and
    /// d gives a, b, c, d. Groups are missing, as they are entered only in Cells.
    /// </summary>
    static IEnumerable<UiNode> Below(UiNode node) => node.Children.SelectMany(Below).Prepend(node);

    void AddRoot(UiLine line)
    {
        var kind = line.Words[0];
        // After the root, a line at the margin that starts with neither word is a child of the
        // root, as if it were indented.
        if (Root is not null && (kind.Kind != UiWordKind.Flag || kind.Key is not ("screen" or "item")))
        {
            Add(line, Root, Root, null, isPiece: false);
            return;
        }
        if (kind.Key is not ("screen" or "item") || line.Words.Count < 2 || line.Words[1].Kind is not (UiWordKind.Flag or UiWordKind.Text))
            throw new TemplateException(line, kind, "expected \"screen NAME\" or \"item NAME\" at the margin.");
        if (Root is not null && kind.Key == "screen")
            throw new TemplateException(line, kind, "a file holds one screen; rows that follow it begin with \"item\".");

        var name = line.Words[1].Key + line.Words[1].Value;
        var node = Fill(new UiNode(line, name, Root), line, wordsFrom: 2, null);
        if (Root is null)
        {
            Root = node;
            IsScreen = kind.Key == "screen";
            // Done after Fill, so a size from the line or its styles wins over the default.
            if (IsScreen && !node.Has("w")) node.Set("w", "1920", line, kind);
            if (IsScreen && !node.Has("h")) node.Set("h", "1080", line, kind);
            return;
        }
        // Items join Root.Children but not Root.Cells, so the root does not lay them out among its
        // own cells.
        if (!node.Has("shown")) node.Set("shown", "", line, kind);
        Items.Add(node);
        Root.Children.Add(node);
    }

    /// <summary>
    /// The owner is the parent in the game, the container the node that lays the new one out; they
    /// differ below a group. The parameters belong to the style a piece came from and are null for
    /// the screen's own lines. copyOf is the number of the enclosing copy, -1 outside of copies.
    /// </summary>
    void Add(UiLine line, UiNode owner, UiNode container, Parameters? parameters, bool isPiece, int copyOf = -1)
    {
        var first = line.Words[0];
        var isGroup = first.Kind == UiWordKind.Flag && UiWords.StartsGroup(first.Key);
        if (!isGroup && first.Kind is not (UiWordKind.Flag or UiWordKind.Text))
            throw new TemplateException(line, first, "expected a node's name or one of row, col, over, dock, grid at the start of a line.");
        // Returning here drops the whole line, with everything indented below it.
        if (parameters != null && parameters.LacksOneOf(line)) return;

        var name = isGroup ? "" : first.Key + first.Value;
        // Read from the raw line, before parameters are filled in, so times=$n is refused as not
        // being a number. times=0 makes no node.
        var times = line.Words.Find(w => w is { Kind: UiWordKind.Pair, Key: "times" });
        var count = times is null ? 1 : Count(line, times);
        var from = line.Words.Find(w => w is { Kind: UiWordKind.Pair, Key: "from" }) is { } start ? Count(line, start) : 0;
        for (var i = 0; i < count; i++)
        {
            var node = new UiNode(line, NameOf(name, i, from), owner) { IsPiece = isPiece };
            if (!isGroup) owner.Children.Add(node);
            // A group's opening word, such as row, is applied as a flag too; a name or "-" is
            // skipped. Without times= of its own, the line passes on the number of the copy around
            // it.
            Fill(node, line, isGroup && first.Key != "-" ? 0 : 1, parameters, copy: times is null ? copyOf : i);
            if (first.Key == "-" && !node.Has("flex") && !node.Has("w") && !node.Has("h")) node.Set("flex", "1", line, first);
            // A guest keeps its owner in the game and changes only who lays it out.
            if (node.Has("in")) guests.Add(node);
            else container.Cells.Add(node);
        }
    }

    /// <summary>"star" becomes "star", "star (1)", ..; "tab#" becomes "tab0", "tab1", ..</summary>
    static string NameOf(string name, int copy, int from) =>
        name.Contains('#') ? name.Replace("#", (from + copy).ToString(CultureInfo.InvariantCulture))
        : copy + from == 0 ? name
        : $"{name} ({copy + from})";

    static int Count(UiLine line, UiWord word) =>
        int.TryParse(word.Value, out var count) && count is >= 0 and <= 1000 ? count
        : throw new TemplateException(line, word, $"{word.Key}= takes a whole number.");

    UiNode Fill(UiNode node, UiLine line, int wordsFrom, Parameters? parameters, int copy = -1)
    {
        List<UiLine> pieces = [];
        var own = new Parameters(node);
        for (var i = wordsFrom; i < line.Words.Count; i++) Apply(node, line, ForCopy(line.Words[i], copy), parameters, own, pieces, depth: 0);

        // A group is no object in the game, so what stands in it belongs to the group's owner,
        // while the group lays it out.
        var owner = node.IsGroup ? node.Owner! : node;
        foreach (var style in pieces)
            foreach (var piece in style.Below) Add(piece, owner, node, own, isPiece: true, copy);
        own.RefuseUnused(line);
        // An input needs a label to write into: its own, or one made here.
        if (NodeKinds.Ends(node.Name, "_ip") && !line.Below.Exists(static below => NodeKinds.Ends(below.Words[0].Key, "_txt")))
            node.Text ??= new UiWord(UiWordKind.Text, "", "", 1);
        if (node.Text != null && NodeKinds.Of(node) != NodeKind.Label) AddCaption(node, line);
        // The lines below get the parameters this line was filled with, not its own, so a $name
        // deep inside a piece still refers to the node that used the style.
        foreach (var below in line.Below) Add(below, owner, node, parameters, node.IsPiece, copy);
        return node;
    }

    /// <summary>The text of a button or tag is a label below it, in the style its own style names with text=.</summary>
    void AddCaption(UiNode node, UiLine line)
    {
        var label = new UiNode(line, "Label", node) { IsPiece = true, Text = node.Text };
        // The text moves to the label; left here too, the node would have it twice.
        node.Text = null;
        // The fresh Parameters and list are dropped afterwards, so the style's pieces and unknown
        // keys do not reach the label.
        if (node.Get("text") is { } style) Apply(label, line, new UiWord(UiWordKind.Style, style, "", 1), null, new Parameters(label), [], depth: 1);
        node.Children.Add(label);
        node.Cells.Add(label);
    }

    /// <summary>"a|b|c" gives each copy of a node, and what is below it, its own part.</summary>
    static UiWord ForCopy(UiWord word, int copy)
    {
        if (copy < 0 || !word.Value.Contains('|')) return word;
        var each = word.Value.Split('|');
        // Copies beyond the last part start over: copy 4 of "a|b|c" takes 4 % 3 = 1, which is "b".
        return word with { Value = each[copy % each.Length] };
    }

    void Apply(UiNode node, UiLine line, UiWord word, Parameters? parameters, Parameters own, List<UiLine> pieces, int depth)
    {
        word = parameters?.Fill(word) ?? word;
        switch (word.Kind)
        {
            case UiWordKind.Style:
                // Nesting starts at depth 0, so the tenth style within a style is refused; without
                // a limit, one that names itself would recurse without end.
                if (depth > 8) throw new TemplateException(line, word, $"the style \"{word.Key}\" is made of itself.");
                var style = theme.Find(line, word, House);
                // Faults in these words point into the theme, because the style's line is passed
                // on. A style's pieces are listed after those of the styles it uses.
                for (var i = 1; i < style.Words.Count; i++) Apply(node, style, style.Words[i], null, own, pieces, depth + 1);
                if (style.Below.Count > 0) pieces.Add(style);
                return;
            case UiWordKind.Text or UiWordKind.Sample or UiWordKind.TextId:
                node.Text = word;
                return;
            case UiWordKind.Part:
                // The same part with the same arguments is kept once; with other arguments it is
                // added again.
                node.Parts.RemoveAll(part => part.Key == word.Key && part.Value == word.Value);
                node.Parts.Add(word);
                node.Set("+" + word.Key, word.Value, line, word);      // for faults: it may stand in the theme
                return;
            case UiWordKind.Pair when UiWords.Keys.Contains(word.Key):
                node.Set(word.Key, word.Value, line, word);
                return;
            case UiWordKind.Pair:
                // An unknown key is taken for a parameter; a misspelled one surfaces later in
                // RefuseUnused.
                own.Add(word);
                return;
        }
        if (UiWords.Flags.TryGetValue(word.Key, out var flag)) node.Set(flag.Key, flag.Value, line, word);
        else if (UiWords.Marks.Contains(word.Key)) node.Set(word.Key, "yes", line, word);
        else if (IsSize(word.Key, out var width, out var height))
        {
            node.Set("w", width, line, word);
            node.Set("h", height, line, word);
        }
        else
            throw new TemplateException(line, word,
                $"nothing is called \"{word.Key}\" here; did you mean \"{UiWords.All.MinBy(known => Spelling.Distance(known, word.Key))}\"?");
    }

    static bool IsSize(string word, out string width, out string height)
    {
        // Splits at the first x: "170x66" gives 170 and 66, while "max" leaves an empty height and
        // fails.
        var x = word.IndexOf('x');
        (width, height) = x > 0 ? (word[..x], word[(x + 1)..]) : ("", "");
        return float.TryParse(width, NumberStyles.Float, CultureInfo.InvariantCulture, out _)
            && float.TryParse(height, NumberStyles.Float, CultureInfo.InvariantCulture, out _);
    }

    void PlaceGuests()
    {
        foreach (var guest in guests)
        {
            var name = guest.Get("in");
            // Takes the first match with parents first. Groups cannot be hosts, as Nodes leaves
            // them out.
            var host = Nodes.FirstOrDefault(node => node.Name == name && node != guest)
                ?? throw guest.Fault("in", $"no node is called \"{name}\".");
            host.Cells.Add(guest);
        }
    }

    /// <summary>What a node hands to the pieces of its style: <c>title="Bag"</c> fills <c>"$title"</c>.</summary>
    sealed class Parameters(UiNode node)
    {
        readonly Dictionary<string, UiWord> given = new(StringComparer.Ordinal);
        readonly HashSet<string> used = [];

        /// <summary>
        /// The last word for a key stays, so a pair in the style serves as a default when the
        /// node's own pair follows it.
        /// </summary>
        public void Add(UiWord word) => given[word.Key] = word;

        /// <summary>A piece without its parameter is left out.</summary>
        public bool LacksOneOf(UiLine piece)
        {
            foreach (var word in piece.Words)
            {
                if (!word.Value.StartsWith('$')) continue;
                // Marked before the lookup, and only if the value begins with $; a $ further
                // inside is plain text.
                used.Add(word.Value[1..]);
                if (!given.ContainsKey(word.Value[1..])) return true;
            }
            return false;
        }

        public UiWord Fill(UiWord word)
        {
            if (!word.Value.StartsWith('$')) return word;
            // The lookup cannot miss, because Add leaves out lines for which LacksOneOf found a
            // gap.
            var value = given[word.Value[1..]].Value;
            // A pair keeps the sign, so it can be handed on to a further style; a text turns
            // "~Bag" into a sample and "#1002" into a text number.
            if (word.Kind != UiWordKind.Text) return word with { Value = value };
            return value switch
            {
                ['~', .. var sample] => word with { Kind = UiWordKind.Sample, Value = sample },
                ['#', .. var id] => word with { Kind = UiWordKind.TextId, Value = id },
                _ => word with { Value = value },
            };
        }

        public void RefuseUnused(UiLine line)
        {
            foreach (var word in given.Values)
                if (!used.Contains(word.Key))
                    throw new TemplateException(node.Line.Words.Contains(word) ? node.Line : line, word,
                        $"\"{word.Key}=\" means nothing here; did you mean \"{UiWords.Keys.MinBy(known => Spelling.Distance(known, word.Key))}=\"?");
        }
    }
}
