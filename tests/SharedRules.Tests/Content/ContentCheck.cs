using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Velmorin.SharedRules.Tests;

/// <summary>
/// Looks up everything that the sheets name: ids, texts, drawings, conditions, formulas, rewards. What a cell names is
/// told by its column, or by the property when the cell holds JSON: see ContentCheck.Rules.cs.
/// </summary>
public sealed partial class ContentCheck
{
    readonly Dictionary<string, Sheet> sheets;
    readonly Dictionary<string, HashSet<string>> columns = [];
    readonly HashSet<string> addresses;
    /// <summary>Goals that only quests have: they count what happens.</summary>
    readonly HashSet<string> counters = typeof(QuestProgressTypes).GetFields().Select(type => (string)type.GetValue(null)!).ToHashSet();
    readonly MathFunctions functions;
    readonly RulesHost rules = RulesHost.Create(TestContent.Sheets);
    readonly VelmorinGameProfile player = DualRun.NewPlayer();
    readonly List<string> faults = [];

    public ContentCheck(string folder)
    {
        var path = Path.Combine(folder, "sheets");
        expressions = ReadExpressions(folder);
        sheets = Directory.GetFileSystemEntries(path).Select(entry => Path.GetFileNameWithoutExtension(entry)!)
            .ToDictionary(name => name, name => Sheet.Load(path, name));
        addresses = Sheet.Load(folder, "addresses").Rows.Select(row => row.Text("address")).ToHashSet();
        functions = new MathFunctions().Fill(sheets["MathFunctions"]);
        cells = CellRules();
        members = MemberRules();
    }

    /// <summary>One line for each fault, with file, row and column.</summary>
    public IReadOnlyList<string> CheckAll()
    {
        foreach (var (name, sheet) in sheets.Where(sheet => sheet.Key != "Localization"))
            Check(name, sheet);
        return faults;
    }

    public IReadOnlyList<string> Check(string name, Sheet sheet)
    {
        foreach (var row in sheet.Rows)
        {
            var keyColumn = row.Columns.First();
            var isNamedValue = row.Columns.SequenceEqual([keyColumn, "value"]);
            foreach (var column in row.Columns)
            {
                var subject = isNamedValue && column == "value" ? row.Text(keyColumn) : column;
                Read(row, column, Texts);
                Read(row, column, Json);
                if ((cells.GetValueOrDefault($"{name}.{subject}") ?? cells.GetValueOrDefault(subject)) is { } rule)
                    Read(row, column, rule);
                if (subject.EndsWith("unlock_type"))
                    Read(row, column, types => Condition(types, Sibling("value"), Sibling("modulation")));
                else if (RewardType().IsMatch(subject) && !cells.ContainsKey($"{name}.{subject}"))
                    Read(row, column, types => Rewards(types, Sibling("id"), Sibling("value")));
                else if (subject == "go_to_quest")
                    Read(row, column, place => Place(place, row.OptionalText("go_to_quest_value"), row.Text("resource_id")));
                else if (subject == "exchange_id")
                    Read(row, column, exchange => Exchange(row.Text("id"), exchange));
                else if (subject == "quest_type")
                    Read(row, column, type => Goal(type, row.Text("quest_value"), row.Text("modulation")));

                string Sibling(string part) => row.OptionalText(column.Replace("type", part));
            }

            foreach (var key in keys.GetValueOrDefault(name, []))
                Read(row, keyColumn, _ => Text(Place().Replace(key, place => row.Text(place.Groups[1].Value))));
        }

        if (name == "Dialogue")
            Scenes(sheet);
        Draws(name, sheet);
        return faults;
    }

    void Read(SheetRow row, string column, Action<string> rule)
    {
        try
        {
            row.Read(column, cell =>
            {
                if (cell.Length > 0)
                    rule(cell);
                return cell;
            });
        }
        catch (SheetException fault)
        {
            faults.Add(fault.Message);
        }
    }

    static void Need(bool condition, string fault)
    {
        if (!condition)
            throw new FormatException(fault);
    }

    // ---- what a cell can name

    void Text(string key) => Need(Column("Localization", "key").Contains(key.ToLowerInvariant()), $"there is no text {key}");

    void Texts(string cell)
    {
        foreach (Match key in TextKey().Matches(cell))
            Text(key.Value);
    }

    void Address(string address) => Need(address.Contains('%') || addresses.Contains(address), $"there is no drawing {address}");

    void Formula(string formula)
    {
        var function = new MathExpression(functions.functions.ContainsKey(formula) ? formula + "(x)" : formula, functions);
        foreach (var x in new double[] { 1, 2, 10, 30 })
            Need(double.IsFinite(function.Evaluate(x)), $"{formula} runs away at {x}");
    }

    void Resource(string id)
    {
        id = FillIn(id);
        var (kind, who) = CutAt(id, '_');
        Need(Column("Resources", "id").Contains(id) || Column("Resources", "alias").Contains(id) || id is "real" or "bp_skin"
            || id.EndsWith("_guaranteed_resource") || kind switch
            {
                "fellowfragment" => Column("Fellows", "id").Contains(who),
                "familyfragment" => Column("Family", "id").Contains(who),
                "fellowskin" or "fellowskinfragment" => IsSkin("FellowSkins", who),
                "familyskin" or "familyskinfragment" => IsSkin("FamilySkins", who),
                "blessing" => Column("Family", "id").Contains(CutAt(who, '_').After),
                _ => false,
            }, $"there is no resource {id}");
    }

    void Rewards(string types, string ids, string values)
    {
        // Login calendars write "day:rewards;day:rewards".
        if (types.Contains(':'))
        {
            var days = new[] { types, ids, values }.Select(cell => cell.Split(';')).ToArray();
            foreach (var (type, id, value) in days[0].Zip(days[1], days[2]))
                Rewards(CutAt(type, ':').After, CutAt(id, ':').After, CutAt(value, ':').After);
            return;
        }

        var rewards = RewardBase.CreateRewards(types, ids, values);
        Need(ids.Split(',').Length == rewards.Count && values.Split(',').Length == rewards.Count, "types, ids and values differ in number");
        rewards.ForEach(reward => Reward(reward.RewardType, reward.RewardId, reward.RewardValue));
    }

    void Reward(string type, string id, string value)
    {
        Need(ulong.TryParse(value, out var count) && count > 0, $"{type} {id}: {value} is no amount");
        if (type == "resource")
            Resource(id);
        else
            Need(type switch
            {
                "fellow" or "fellow_buff" => Column("Fellows", "id").Contains(id),
                "family" or "family_buff_intimacy" or "family_buff_blessing" => Column("Family", "id").Contains(id),
                "fellowskin" => IsSkin("FellowSkins", id),
                "familyskin" => IsSkin("FamilySkins", id),
                "artifact" => Column("Artifacts", "id").Contains(id),
                "interactive_scene_action" => Column("InteractiveScene", "scene_id").Contains(CutAt(id, '_').Before),
                "customization_item" => sheets["CharacterCustomizationSlots"].Rows
                    .Any(row => $"{row.Text("character_id")}_{row.Text("slot")}_{row.Text("item")}" == id),
                _ => false,
            }, $"there is no reward {type} {id}");
    }

    /// <summary>Prizes of the chance events: "type,id,value" with odds behind it, separated by ";".</summary>
    void Prizes(string cell)
    {
        foreach (var prize in cell.Split(';').Select(entry => entry.Split(',', ':')).Where(entry => entry[0] != "fever"))
        {
            // Showcases name an outfit as the resource that it is.
            var isOutfit = prize[1].StartsWith(prize[0] + "_");
            Reward(isOutfit ? "resource" : prize[0], prize[1], prize[2]);
        }
    }

    void Condition(string types, string values, string modulations)
    {
        foreach (var condition in new BinaryQuest(types, values, modulations).GetAllUnlocks())
            Goal(condition);
    }

    void Packed(string condition)
    {
        foreach (var one in new BinaryQuest(condition).GetAllUnlocks())
            Goal(one);
    }

    void Goal(string type, string value, string modulation)
    {
        Text($"#quest_descr_{type}{(modulation.Length > 0 ? "_mod" : "")}");
        if (!counters.Contains(type))
            Goal(new QuestProgressConfigData(type, value, modulation));
    }

    void Goal(QuestProgressConfigData goal)
    {
        Need(QuestProgressController.HasCondition(goal.quest_type), $"there is no condition {goal.quest_type}");
        if (!string.IsNullOrEmpty(goal.quest_string_value))
            Formula(goal.quest_string_value);
        Need(rules.QuestProgressController.CanBeReached(player, goal, parameter: 1), $"{goal.quest_type} asks for more than there is");
        if (goal.modulation.Length == 0)
            return;
        var subject = conditions.FirstOrDefault(group => group.Value.Contains(goal.quest_type)).Key;
        Need(subject is not null, $"nothing says what {goal.modulation} is to {goal.quest_type}: add that to \"conditions\" in ContentCheck.Rules.cs");
        var (id, second) = CutAt(FillIn(goal.modulation), '/');
        Need(subject!.Split('|').Any(kind => IsSubject(kind, id, second)), $"{goal.quest_type} names {goal.modulation}, which is no {subject}");
    }

    bool IsSubject(string kind, string id, string second) => kind switch
    {
        "building" => Enum.TryParse<VillageBuildingType>(id, out _),
        "resource" => Passes(() => Resource(id)),
        "rarity" => Enum.TryParse<FellowRarity>(second, out _),
        "bond" => Enum.TryParse<FamilyBond>(second, out _),
        "number" => int.TryParse(id, out _),
        "version" => Version.TryParse(id, out _),
        "shortage" => id.StartsWith(PurchasesCommandProcessor.SpecialTriggerNoResourcePrefix) && Passes(() => Resource(CutAt(id, '_').After)),
        _ => CutAt(kind, '.') is var (sheet, column) && Column(sheet, column).Contains(id),
    };

    static bool Passes(Action rule)
    {
        try
        {
            rule();
            return true;
        }
        catch (FormatException)
        {
            return false;
        }
    }

    // ---- cells with JSON

    void Json(string cell)
    {
        if (JsonStart().IsMatch(cell))
            Json("", JsonNode.Parse(cell));
    }

    void Json(string name, JsonNode? node)
    {
        switch (node)
        {
            case JsonArray list:
                foreach (var item in list)
                    Json(name, item);
                break;
            case JsonObject record:
                if (record.ContainsKey("Modulation"))
                    Condition(Member("Type"), Member("Value"), Member("Modulation"));
                else if (record.ContainsKey("RewardType"))
                    Reward(Member("RewardType"), Member("RewardId"), Member("RewardValue"));
                else if (record.ContainsKey("reward_type"))
                    Rewards(Member("reward_type"), Member("reward_id"), Member("reward_value"));
                foreach (var (member, value) in record)
                    Json(member, value);
                break;
            case JsonValue value when value.TryGetValue<string>(out var text) && text.Length > 0:
                members.GetValueOrDefault(name)?.Invoke(text);
                break;
        }

        string Member(string member) => (string)node![member]!;
    }

    // ---- helpers

    HashSet<string> Column(string sheet, string column) => columns.TryGetValue($"{sheet}.{column}", out var known)
        ? known
        : columns[$"{sheet}.{column}"] = sheets[sheet].Rows.SelectMany(row => row.Text(column).Split(',')).Where(id => id.Length > 0).ToHashSet();

    bool IsSkin(string sheet, string id) => CutAt(id, '_') is var (character, skin)
        && sheets[sheet].Rows.Any(row => row.Text("character_id") == character && row.Text("skin_id") == skin);

    /// <summary>Some rows serve every character: they are checked for one.</summary>
    string FillIn(string id) => id.Replace("%family_id%", Column("Family", "id").First()).Replace("%fellow_id%", Column("Fellows", "id").First());

    static (string Before, string After) CutAt(string text, char separator) =>
        text.IndexOf(separator) is >= 0 and var at ? (text[..at], text[(at + 1)..]) : (text, "");

    static Action<string> Each(char separator, Action<string> rule) => cell => Array.ForEach(cell.Split(separator), rule.Invoke);

    static Action<string> Before(char separator, Action<string> rule) => cell => rule(CutAt(cell, separator).Before);

    static Action<string> After(char separator, Action<string> rule) => cell => rule(cell[(cell.IndexOf(separator) + 1)..]);

    Action<string> In(string sheet, string column = "id") => id => Need(Column(sheet, column).Contains(id), $"{sheet} has no {column} {id}");

    /// <summary>"skill:condition"; the condition may be missing.</summary>
    Action<string> Locked(Action<string> rule) => cell =>
    {
        var (id, condition) = CutAt(cell, ':');
        rule(id);
        Packed(condition);
    };

    [GeneratedRegex("#(?!([0-9A-Fa-f]{2}){3,4}\\b)[\\w.:]+")]
    private static partial Regex TextKey();

    [GeneratedRegex("^(.*_)?reward_types?$")]
    private static partial Regex RewardType();

    [GeneratedRegex(@"^[{\[].*"".*[}\]]$", RegexOptions.Singleline)]
    private static partial Regex JsonStart();

    [GeneratedRegex(@"\{(\w+)\}")]
    private static partial Regex Place();
}
