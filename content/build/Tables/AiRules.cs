/*
 * Turns the rows of the enemies' condition and behaviour tables into pointers: Pointers lets a
 * TableOf overload choose the table for each row's param1, and keeps that value and the row's
 * place with it. A kind that its switch doesn't list gives an empty table name and is dropped, so
 * a new kind yields no pointer until it is listed.
 */
using Bannerhall.Game;

namespace Bannerhall.ContentBuilder;

/// <summary>What the rules of enemies point at: the kind of a question or an action says in which table its first parameter stands.</summary>
static class AiRules
{
    const int OverHead = 1;

    public static IEnumerable<Pointer> Pointers(TableSet set)
    {
        var (questions, actions) = (set.Of<JSCNpcAIConditionCfg>(), set.Of<JSCNpcAIBehaviorCfg>());
        return set.Rows<JSCNpcAIConditionCfg>().Select(row => (Table: TableOf((EAICondition)row.type), row.param1, Place: questions.PlaceOf(row.id)))
            .Concat(set.Rows<JSCNpcAIBehaviorCfg>().Select(row => (Table: TableOf(row), row.param1, Place: actions.PlaceOf(row.id))))
            .Where(static found => found.Table != "").Select(static found => new Pointer(found.Table, found.param1, found.Place));
    }

    static string TableOf(EAICondition question) => question switch
    {
        EAICondition.CHECK_OTHERDEAD or EAICondition.CHECK_ISDEATHLIST => "monsters",
        EAICondition.CHECK_DELAY => "npcAI",
        _ => "",
    };

    /// <summary>
    /// Takes the whole row because PLOT also depends on param2: 1 sends param1 to Story, any other
    /// value to plot.
    /// </summary>
    static string TableOf(JSCNpcAIBehaviorCfg action) => (EAIBehavior)action.type switch
    {
        EAIBehavior.USING_SKILL => "skill",
        EAIBehavior.ADD_BUFF => "buff",
        EAIBehavior.FLOATTEXT => "TextString",
        EAIBehavior.PLOT => action.param2 == OverHead ? "Story" : "plot",
        EAIBehavior.ENEMYDROP => "enemy_drop",
        EAIBehavior.DELAY => "npcAI",
        _ => "",
    };
}
