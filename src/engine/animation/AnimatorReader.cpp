/*
 * Turns a parsed data tree into AnimatorData. The order counts: parameters come first, then
 * states, whose speed names a parameter, then transitions, which name states and parameters and
 * use the finished lengths of states. Names become places in these lists on the way, and an
 * unknown one fails at its node. Steps and behaviours keep pointers into the tree, so the result
 * takes hold of the tree as well.
 */
#include "engine/animation/AnimatorReader.h"

#include "engine/animation/StateBehaviour.h"
#include "engine/base/Hash.h"
#include "engine/scene/DataReader.h"

#include <cmath>

namespace
{

/// The signs between a parameter and a number.
constexpr std::pair<std::string_view, bool (*)(float, float)> COMPARISONS[] = {
    {" = ", [](float value, float limit) { return value == limit; }},
    {" != ", [](float value, float limit) { return value != limit; }},
    {" < ", [](float value, float limit) { return value < limit; }},
    {" <= ", [](float value, float limit) { return value <= limit; }},
    {" > ", [](float value, float limit) { return value > limit; }},
    {" >= ", [](float value, float limit) { return value >= limit; }},
};
// The spaces belong to the word, so a name such as "Landed" isn't split at its "and".
constexpr std::string_view AND = " and ";
constexpr std::string_view NOT = "not ";

/// A transition as it is written.
struct TransitionRow
{
    std::string From = "any";
    std::string To;
    std::string When;
    float Over = 0;
    std::optional<float> At;
    Easing Ease = Easing::InOut;

    // The order counts for a row that is written as a list: [Closed, Opened, Open, 0.25] fills
    // From, To, When and Over.
    DESCRIBE(TransitionRow, From, To, When, Over, At, Ease)
};

/// The place of a parameter or state in its list.
template <class T>
std::size_t Find(const DataNode& node, const std::vector<T>& list, std::string_view kind, std::string_view name)
{
    const auto found = std::ranges::find(list, name, &T::Name);
    if (found == list.end())
        node.Fail("There is no " + std::string(kind) + " '" + std::string(name) + "'");
    // A place, unlike a pointer, still holds after the list has grown or moved. Of equal names the
    // first is found.
    return static_cast<std::size_t>(found - list.begin());
}

std::vector<AnimatorParameter> ReadParameters(const DataNode& parameters)
{
    std::vector<AnimatorParameter> all;
    for (std::size_t i = 0; i < parameters.Items.size(); ++i)
    {
        const auto& value = parameters.Items[i];
        auto& parameter = all.emplace_back(AnimatorParameter{parameters.Keys[i], HashText(parameters.Keys[i])});
        parameter.IsTrigger = value.Text == "trigger";
        // All values are kept as numbers: true is 1, while false and triggers keep the default.
        // Other text has to read as a number, so a misspelt word ends there too.
        if (value.Text == "true")
            parameter.Default = 1;
        else if (value.Text != "false" && !parameter.IsTrigger)
            DataReader().Read(value, TypeOf<float>(), &parameter.Default);
    }
    return all;
}

AnimatorStep ReadStep(const DataNode& node)
{
    // ReadFields is told of these keys because they are read by hand below.
    static constexpr std::string_view OTHER_KEYS[] = {"set", "call"};

    AnimatorStep step;
    DataReader().ReadFields(node, TypeOf<AnimatorStep>(), &step, OTHER_KEYS);
    step.Set = AnimatedMembers::ReadAll(node.Get("set", DataNode::Kind::Map));
    // Points into the tree, or is null when the step calls nothing.
    step.Call = node.Find("call");
    if (step.Call)
        step.Call->Expect(DataNode::Kind::Text);
    return step;
}

void ReadSteps(const DataNode& node, AnimatorState& state)
{
    // The latest end, not the sum: a step at 0.1 over 0.3 and one at 0.2 over 0 give 0.4.
    float end = 0;
    for (const auto& data : node.Get("steps", DataNode::Kind::List).Items)
    {
        const auto& step = state.Steps.emplace_back(ReadStep(data));
        end = std::max(end, step.At + step.Over);
    }
    // Stable, so steps with the same time stay in the order in which they are written.
    std::ranges::stable_sort(state.Steps, {}, &AnimatorStep::At);
    // Asks for the key, not the value, so a written length of 0 counts as given. ReadState must
    // have read the fields before this.
    if (!node.Find("length"))
        state.Length = end;
    if (state.Length < end)
        node.Fail("The steps of '" + state.Name + "' take longer than its length");
    // Without steps or a written length the state has length 0, and a loop would have no time to
    // go through.
    if (state.Loop && state.Length <= 0)
        node.Fail("'" + state.Name + "' needs a length to loop");
}

void ReadBehaviours(const DataNode& behaviours, AnimatorState& state)
{
    for (std::size_t i = 0; i < behaviours.Items.size(); ++i)
    {
        const auto& fields = behaviours.Items[i];
        const auto* behaviour = BehaviourClass::Find(behaviours.Keys[i]);
        if (!behaviour)
            fields.Fail("There is no behaviour '" + behaviours.Keys[i] + "'");
        // Reads into an object that is dropped at once, so that wrong fields are found on loading;
        // only the class and the node are kept. The cast gives the address of the whole object,
        // whose class the description is of, and not that of its base part.
        DataReader().Read(fields, behaviour->Description, dynamic_cast<void*>(behaviour->Make().get()));
        state.Behaviours.emplace_back(behaviour, &fields);
    }
}

AnimatorState ReadState(const std::string& name, const DataNode& node, const AnimatorData& data)
{
    static constexpr std::string_view OTHER_KEYS[] = {"speed", "set", "steps", "behaviours"};

    AnimatorState state{name, HashText(name)};
    DataReader().ReadFields(node, TypeOf<AnimatorState>(), &state, OTHER_KEYS);
    // Without this key the state names no parameter for its speed.
    if (const auto* speed = node.Find("speed"))
        state.Speed = Find(*speed, data.Parameters, "parameter", speed->Text);
    state.Set = AnimatedMembers::ReadAll(node.Get("set", DataNode::Kind::Map));
    ReadSteps(node, state);
    ReadBehaviours(node.Get("behaviours", DataNode::Kind::Map), state);
    return state;
}

AnimatorCondition ReadCondition(const DataNode& node, std::string_view text, const AnimatorData& data)
{
    const auto find = [&](std::string_view name) { return Find(node, data.Parameters, "parameter", name); };
    // "Speed > 0.5" has its sign at 5, which leaves "Speed" before it and "0.5" after it. The
    // spaces in the signs keep " < " from being found within " <= ".
    for (const auto& [sign, holds] : COMPARISONS)
        if (const auto place = text.find(sign); place != text.npos)
        {
            AnimatorCondition condition{find(text.substr(0, place)), holds};
            const auto limit = node.Parse(std::string(text.substr(place + sign.size())));
            DataReader().Read(limit, TypeOf<float>(), &condition.Limit);
            return condition;
        }
    // Only a bare name can follow "not", since text with a sign has returned above. The limit
    // stays at its default, and the first two comparisons, equal and unequal, decide; their places
    // in the table must not change.
    const bool isNot = text.starts_with(NOT);
    return {find(text.substr(isNot ? NOT.size() : 0)), COMPARISONS[isNot ? 0 : 1].second};
}

void ReadTransition(const DataNode& node, AnimatorData& data)
{
    TransitionRow row;
    DataReader().Read(node, TypeOf<TransitionRow>(), &row);
    AnimatorTransition way{Find(node, data.States, "state", row.To), {}, 0, row.Over, row.Ease};
    // "Fire and not Empty" is cut at 4, then 9 characters go and "not Empty" is left. In the last
    // round nothing is found, end is the size, and the limit on the prefix empties the text. An
    // empty text gives no conditions.
    for (std::string_view text = row.When; !text.empty();)
    {
        const auto end = std::min(text.find(AND), text.size());
        way.Conditions.push_back(ReadCondition(node, text.substr(0, end), data));
        text.remove_prefix(std::min(end + AND.size(), text.size()));
    }

    const bool isFromAny = row.From == "any"; // but from the new state itself
    const auto from = isFromAny ? way.To : Find(node, data.States, "state", row.From);
    // With a named state only that one matches. With "any" the test is turned round: of three
    // states, a transition to the second is added to the first and the third.
    for (std::size_t i = 0; i < data.States.size(); ++i)
        if ((i == from) != isFromAny)
        {
            // Set for each state anew, as their lengths differ. With conditions and no time it is
            // open from the start, even while values blend in, before the time of the state has
            // begun.
            way.At = row.At.value_or(way.Conditions.empty() ? data.States[i].Length : -INFINITY);
            // FindWay takes the first that is open, so the order of the file is the order of
            // precedence.
            data.States[i].Next.push_back(way);
        }
}

}

std::shared_ptr<const AnimatorData> AnimatorReader::Read(std::shared_ptr<const DataNode> source)
{
    static constexpr std::string_view KEYS[] = {"parameters", "states", "transitions"};

    AnimatorData data;
    DataReader().ReadFields(*source, TypeOf<AnimatorData>(), &data, KEYS);
    data.Parameters = ReadParameters(source->Get("parameters", DataNode::Kind::Map));
    const auto& states = source->Get("states", DataNode::Kind::Map);
    // Each state gets the data read so far, which must hold the parameters by now.
    for (std::size_t i = 0; i < states.Items.size(); ++i)
        data.States.push_back(ReadState(states.Keys[i], states.Items[i], data));
    if (data.States.empty())
        source->Fail("An animator needs a state");
    for (const auto& transition : source->Get("transitions", DataNode::Kind::List).Items)
        ReadTransition(transition, data);
    // Comes last, since the source is read until here. Moving the pointer leaves the tree where it
    // is, so the pointers to its nodes still hold.
    data.Source = std::move(source);
    return std::make_shared<const AnimatorData>(std::move(data));
}

std::shared_ptr<const AnimatorData> AssetKind<AnimatorData>::Read(const std::filesystem::path& file)
{
    return AnimatorReader::Read(DataNode::ReadFile(file));
}
