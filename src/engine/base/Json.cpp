#include "engine/base/Json.h"

#include "engine/base/JsonReader.h"
#include "engine/base/JsonWriter.h"
#include "engine/base/Utf.h"

#include <boost/json/basic_parser_impl.hpp>

using boost::json::error_code;
using boost::json::string_view;

namespace
{
/// Hands what the parser comes upon to a reader. The parser asks for these members; each lets it go on.
class ParserEvents
{
public:
    static constexpr std::size_t max_object_size = -1;
    static constexpr std::size_t max_array_size = -1;
    static constexpr std::size_t max_key_size = -1;
    static constexpr std::size_t max_string_size = -1;

    explicit ParserEvents(JsonReader& reader) : m_Reader(reader) {}

    bool on_document_begin(error_code&) { return true; }
    bool on_document_end(error_code&) { return true; }
    bool on_object_begin(error_code&) { return m_Reader.BeginObject(), true; }
    bool on_object_end(std::size_t, error_code&) { return m_Reader.End(), true; }
    bool on_array_begin(error_code&) { return m_Reader.BeginList(), true; }
    bool on_array_end(std::size_t, error_code&) { return m_Reader.End(), true; }
    bool on_key_part(string_view part, std::size_t, error_code&) { return m_Parts += part, true; }
    bool on_key(string_view end, std::size_t, error_code&) { return m_Reader.Key(Whole(end)), true; }
    bool on_string_part(string_view part, std::size_t, error_code&) { return m_Parts += part, true; }
    bool on_string(string_view end, std::size_t, error_code&) { return m_Reader.Text(Whole(end)), true; }
    bool on_number_part(string_view, error_code&) { return true; }
    bool on_int64(int64_t, string_view digits, error_code&) { return m_Reader.Number(digits), true; }
    bool on_uint64(uint64_t, string_view digits, error_code&) { return m_Reader.Number(digits), true; }
    bool on_double(double, string_view digits, error_code&) { return m_Reader.Number(digits), true; }
    bool on_bool(bool value, error_code&) { return m_Reader.Bool(value), true; }
    bool on_null(error_code&) { return m_Reader.Null(), true; }
    bool on_comment_part(string_view, error_code&) { return true; }
    bool on_comment(string_view, error_code&) { return true; }

private:
    /// The text that ends so; it stays until the next one ends.
    std::string_view Whole(string_view end)
    {
        if (m_Parts.empty())
            return end;
        m_Parts += end;
        m_Whole.swap(m_Parts);
        m_Parts.clear();
        return m_Whole;
    }

    JsonReader& m_Reader;
    std::string m_Parts; // of a text that the parser cuts, as it does at escapes
    std::string m_Whole;
};
}

static constexpr std::string_view BYTE_ORDER_MARK = "\xEF\xBB\xBF";
static constexpr std::size_t ESCAPE_SIZE = 6; // \uD83D

/// Which half of a surrogate pair an escape at this place is: 1, 2, or 0 for none.
static int HalfAt(std::string_view text, std::size_t place)
{
    const auto escape = ToLower(text.substr(place, ESCAPE_SIZE));
    if (text.size() < place + ESCAPE_SIZE || !escape.starts_with("\\ud") || escape[3] < '8')
        return 0;
    return escape[3] < 'c' ? 1 : 2;
}

/// The text with a broken character for each half of a surrogate pair that stands alone: at those the parser gives up.
static std::string WithoutHalves(std::string_view text)
{
    std::string mended;
    std::size_t copied = 0;
    for (auto place = text.find('\\'); place != text.npos; place = text.find('\\', place + 2))
    {
        const int half = HalfAt(text, place);
        if (half == 1 && HalfAt(text, place + ESCAPE_SIZE) == 2)
            place += ESCAPE_SIZE;
        else if (half != 0)
        {
            mended.append(text, copied, place - copied).append("\xFF");
            copied = place + ESCAPE_SIZE;
            place += ESCAPE_SIZE - 2;
        }
    }
    return mended.append(text, copied);
}

bool ReadJson(std::string_view text, const Type& type, void* value, const JsonKeys& keys, JsonForm form)
{
    boost::json::parse_options options;
    std::string mended;
    if (form == JsonForm::Web) // one bad name mustn't cost the whole reply
    {
        options.allow_invalid_utf8 = true;
        text = mended = WithoutHalves(text.substr(text.starts_with(BYTE_ORDER_MARK) ? BYTE_ORDER_MARK.size() : 0));
    }
    JsonReader reader(type, value, keys, form);
    boost::json::basic_parser<ParserEvents> parser(options, reader);
    error_code error;
    const auto length = parser.write_some(false, text.data(), text.size(), error);
    if (!error && length < text.size())
        error = boost::json::error::extra_data;
    if (error)
        reader.Report("the text can't be read: " + error.message());
    return !error && reader.IsFilled();
}

std::string WriteJson(const Type& type, const void* value, const JsonKeys& keys, JsonForm form)
{
    JsonWriter writer(keys, form);
    writer.Write(type, const_cast<void*>(value)); // a type gives access to the parts of what may be changed
    return writer.TakeText();
}
