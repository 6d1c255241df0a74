#include "engine/base/JsonReader.h"

#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/base/ParseNumber.h"
#include "engine/base/Utf.h"

#include <cmath>
#include <strings.h>

static constexpr double LARGEST_EXACT = 1ll << 53; ///< of the whole numbers that a decimal one holds

static bool FillDecimal(std::string_view digits, const Type& type, void* value)
{
    const auto number = ParseNumber<double>(digits);
    if (!number)
        return false;
    if (type.Size == sizeof(double))
    {
        *static_cast<double*>(value) = *number;
        return true;
    }
    const auto shorter = static_cast<float>(*number);
    if (std::isinf(shorter))
        return false;
    *static_cast<float*>(value) = shorter;
    return true;
}

static bool FillNumber(std::string_view digits, const Type& type, void* value)
{
    if (type.Is == Type::Kind::Decimal)
        return FillDecimal(digits, type, value);
    if (type.Is != Type::Kind::Integer && type.Is != Type::Kind::Enumeration)
        return false;
    const auto whole =
        type.IsSigned ? ParseNumber<int64_t>(digits) : std::optional<int64_t>(ParseNumber<uint64_t>(digits));
    if (whole)
        return WriteInteger(type, value, *whole);
    const auto decimal = ParseNumber<double>(digits); // such as 100.0 or 1e2
    return decimal && *decimal == std::trunc(*decimal) && std::abs(*decimal) <= LARGEST_EXACT &&
           (type.IsSigned || *decimal >= 0) && WriteInteger(type, value, static_cast<int64_t>(*decimal));
}

static bool FillText(std::string_view text, const Type& type, void* value)
{
    if (type.Is == Type::Kind::Text)
    {
        static_cast<std::string*>(value)->assign(text);
        return true;
    }
    if (type.Is != Type::Kind::Enumeration)
        return type.FromText && type.FromText(text, value);
    const auto member = FindEnumValue(type.Entries, text, true);
    return member ? WriteInteger(type, value, *member) : FillNumber(text, type, value); // some have no name
}

/// Adds an entry to a map; null when its keys can't be like this one.
static void* AddEntry(const Type& map, void* value, std::string_view key)
{
    const auto& type = map.Key();
    const auto made = type.Make();
    const bool isFilled = FillText(key, type, made.get()) || FillNumber(key, type, made.get());
    return isFilled ? map.Append(value, made.get()) : nullptr;
}

/// The position of a key, or the number of keys when it is none of them.
static std::size_t FindKey(const std::vector<std::string>& keys, std::size_t expected, std::string_view key)
{
    if (expected < keys.size() && keys[expected] == key)
        return expected;
    auto found = std::ranges::find(keys, key);
    if (found == keys.end())
        found = std::ranges::find_if(keys, [&](const std::string& other) {
            return other.size() == key.size() && strncasecmp(other.data(), key.data(), key.size()) == 0;
        });
    return found - keys.begin();
}

JsonReader::JsonReader(const Type& type, void* value, const JsonKeys& keys, JsonForm form)
    : m_Keys(keys)
    , m_Form(form)
    , m_Next{&type, value}
{
}

/// Where the value that the parser has come upon goes.
JsonReader::Place JsonReader::Next()
{
    const auto* list = OpenList();
    return list ? Place{&list->Element(), list->Append(m_Levels.back().At.Value, nullptr)} : m_Next;
}

/// The type of the list that was begun last and is being filled, or null.
const Type* JsonReader::OpenList() const
{
    const auto* type = m_Levels.empty() ? nullptr : m_Levels.back().At.Holds;
    return type && type->Is == Type::Kind::List ? type : nullptr;
}

/// Hands the type and address of the next value to an operation that fills it, or says that it can't.
template <class Fill> void JsonReader::Put(Fill fill)
{
    const auto place = Next();
    if (!place.Holds)
        return;
    auto [type, value] = place;
    for (; type->Is == Type::Kind::Optional; type = &type->Element())
        value = type->Append(value, nullptr);
    if (fill(*type, value))
        return;
    if (place.Holds->Is == Type::Kind::Optional)
        place.Holds->Clear(place.Value);
    ReportWrongForm();
}

void JsonReader::BeginObject()
{
    Begin({Type::Kind::Record, Type::Kind::Map});
}

void JsonReader::BeginList()
{
    Begin({Type::Kind::List});
}

/// Begins a value that must be of one of these kinds; what any other is given is skipped.
void JsonReader::Begin(std::initializer_list<Type::Kind> kinds)
{
    Level level;
    Put([&](const Type& type, void* value) {
        if (std::ranges::find(kinds, type.Is) == kinds.end())
            return false;
        if (type.Is == Type::Kind::Record)
            level.Keys = &m_Keys.Of(type);
        else
            type.Clear(value);
        level.At = {&type, value};
        return true;
    });
    m_Levels.push_back(level);
    m_Next = {};
}

void JsonReader::End()
{
    m_Levels.pop_back();
}

void JsonReader::Key(std::string_view key)
{
    auto& [at, keys, expected] = m_Levels.back();
    m_Next = {};
    if (!at.Holds)
        return;
    if (!keys)
    {
        if (const auto entry = AddEntry(*at.Holds, at.Value, key))
            m_Next = {&at.Holds->Element(), entry};
        else
            ReportWrongForm();
        return;
    }
    const auto position = FindKey(*keys, expected, key);
    if (position < keys->size())
    {
        const auto& field = at.Holds->Fields[position];
        m_Next = {&field.Holds(), field.Address(at.Value)};
        expected = position + 1;
    }
    else if (m_Form != JsonForm::Own)
        Report(Format("{0} has no member \"{1}\"", at.Holds->Name, key));
}

void JsonReader::Text(std::string_view text)
{
    if (m_Form == JsonForm::Web && !IsUtf8(text))
    {
        Report("a text has a broken character");
        return Text(FromUtf16(ToUtf16(text)));
    }
    Put([&](const Type& type, void* value) { return FillText(text, type, value); });
}

void JsonReader::Number(std::string_view digits)
{
    Put([&](const Type& type, void* value) { return FillNumber(digits, type, value); });
}

void JsonReader::Bool(bool value)
{
    Put([&](const Type& type, void* flag) {
        if (type.Is != Type::Kind::Bool)
            return false;
        *static_cast<bool*>(flag) = value;
        return true;
    });
}

void JsonReader::Null()
{
    const auto* list = OpenList();
    if (list && list->Element().Is == Type::Kind::Record)
        return ReportWrongForm(); // a blank one would pass for real
    const auto [type, value] = Next();
    if (!type)
        return;
    if (m_Levels.empty())
        ReportWrongForm();
    else if (type->Clear)
        type->Clear(value);
    else if (type->Is != Type::Kind::Text && type->Is != Type::Kind::Record)
        ReportWrongForm();
}

/// Reports the value that the parser has come upon; the values themselves may be secrets.
void JsonReader::ReportWrongForm()
{
    m_IsFilled = m_IsFilled && !m_Levels.empty();
    const auto record = std::find_if(m_Levels.rbegin(), m_Levels.rend(), [](const Level& level) { return level.Keys; });
    if (record == m_Levels.rend())
        return Report("the text has a value of the wrong form");
    const auto& type = *record->At.Holds;
    Report(Format("{0}.{1} has a value of the wrong form", type.Name, type.Fields[record->Expected - 1].Name));
}

void JsonReader::Report(const std::string& problem)
{
    if (m_Form != JsonForm::Web)
        throw ParseError("JSON: " + problem);
    if (m_Reported.insert(problem).second)
        Log::Warning("JSON: " + problem);
}
