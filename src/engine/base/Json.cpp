#include "engine/base/Json.h"

#include "engine/base/JsonReader.h"
#include "engine/base/JsonWriter.h"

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

bool ReadJson(std::string_view text, const Type& type, void* value, const JsonKeys& keys, JsonForm form)
{
    JsonReader reader(type, value, keys, form);
    boost::json::basic_parser<ParserEvents> parser({}, reader);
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
