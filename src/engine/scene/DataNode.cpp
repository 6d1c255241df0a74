#include "engine/scene/DataNode.h"

#include "engine/base/Errors.h"

#include <algorithm>
#include <fstream>
#include <mutex>
#include <unordered_map>
#include <yaml-cpp/yaml.h>

static constexpr int DEEPEST = 100;

static DataNode Convert(const YAML::Node& source, const std::shared_ptr<const std::string>& file, int firstLine,
                        int depth = 0)
{
    DataNode node;
    node.Line = firstLine + source.Mark().line;
    node.File = file;
    if (depth > DEEPEST)
        node.Fail("This lies too deep, or within itself");
    node.Items.reserve(source.size());
    if (source.IsScalar())
    {
        node.Is = DataNode::Kind::Text;
        node.Text = source.Scalar();
    }
    else if (source.IsSequence())
    {
        node.Is = DataNode::Kind::List;
        for (const auto& item : source)
            node.Items.push_back(Convert(item, file, firstLine, depth + 1));
    }
    else if (source.IsMap())
    {
        node.Is = DataNode::Kind::Map;
        for (const auto& entry : source)
        {
            auto value = Convert(entry.second, file, firstLine, depth + 1);
            const auto& key = entry.first.Scalar();
            if (node.Find(key))
                value.Fail("'" + key + "' stands here twice");
            node.Keys.push_back(key);
            node.Items.push_back(std::move(value));
        }
    }
    return node;
}

template <class Source>
static DataNode Read(Source&& source, const std::shared_ptr<const std::string>& file, int firstLine)
{
    try
    {
        return Convert(YAML::Load(source), file, firstLine);
    }
    catch (const YAML::Exception& error)
    {
        DataNode place;
        place.File = file;
        place.Line = firstLine + error.mark.line;
        place.Fail(error.msg);
    }
}

std::shared_ptr<const DataNode> DataNode::ReadFile(const std::filesystem::path& path)
{
    static std::mutex s_Mutex;
    static std::unordered_map<std::string, std::weak_ptr<const DataNode>> s_Files;

    const auto file = std::make_shared<const std::string>(path.generic_string());
    {
        const std::lock_guard lock(s_Mutex);
        if (auto known = s_Files[*file].lock())
            return known;
    }
    std::ifstream stream(path, std::ios::binary);
    if (!stream)
        throw ParseError(*file + ": can't be opened");
    const auto data = std::make_shared<const DataNode>(Read(stream, file, 1));
    const std::lock_guard lock(s_Mutex);
    s_Files[*file] = data;
    return data;
}

DataNode DataNode::Parse(const std::string& text) const
{
    return Read(text, File, Line);
}

const DataNode* DataNode::Find(std::string_view key) const
{
    const auto found = std::ranges::find(Keys, key);
    return found == Keys.end() ? nullptr : &Items[static_cast<std::size_t>(found - Keys.begin())];
}

const DataNode& DataNode::Get(std::string_view key, Kind kind) const
{
    static const DataNode EMPTY;
    const auto* value = Find(key);
    if (!value || value->IsNone())
        return EMPTY;
    value->Expect(kind);
    return *value;
}

void DataNode::Expect(Kind kind) const
{
    static constexpr const char* NAMES[] = {"nothing", "a single value", "a list", "a map"};
    if (Is != kind)
        Fail(std::string("This should be ") + NAMES[static_cast<int>(kind)]);
}

void DataNode::Fail(const std::string& reason) const
{
    const auto place = File ? *File + ":" + std::to_string(Line) : "Missing data"; // Get gives some that no file has
    throw ParseError(place + ": " + reason);
}
