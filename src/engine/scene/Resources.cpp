#include "engine/scene/Resources.h"

#include "engine/base/Log.h"
#include "engine/base/ReadFile.h"
#include "engine/scene/DataReader.h"

#include <unordered_map>

static std::vector<std::filesystem::path> s_Folders;
static std::shared_ptr<const DataNode> s_Overrides;
static std::unordered_map<std::string, std::shared_ptr<const void>> s_Loaded;

void Resources::AddFolder(std::filesystem::path folder)
{
    s_Folders.insert(s_Folders.begin(), std::move(folder));
}

void Resources::OverrideSettings(const std::filesystem::path& file)
{
    s_Overrides = DataNode::ReadFile(file);
}

static std::string NameOf(std::string_view folder, std::string_view path)
{
    return std::string(folder) + "/" + std::string(path);
}

std::shared_ptr<const void> Resources::FindLoaded(std::string_view folder, std::string_view path)
{
    const auto known = s_Loaded.find(NameOf(folder, path));
    return known == s_Loaded.end() ? nullptr : known->second;
}

std::filesystem::path Resources::Find(std::string_view folder, std::string_view path,
                                      std::span<const std::string_view> endings)
{
    const std::filesystem::path steps(path);
    if (steps.is_absolute() || std::find(steps.begin(), steps.end(), "..") != steps.end())
        return {}; // servers name assets, too, and mustn't lead out of the folder
    for (const auto& root : s_Folders)
        for (const auto ending : endings)
        {
            auto file = root / folder / path;
            file += ending;
            if (std::error_code refused; std::filesystem::is_regular_file(file, refused))
                return file;
        }
    return {};
}

std::shared_ptr<const void> Resources::Load(std::string_view folder, std::string_view path,
                                            std::span<const std::string_view> endings, Reader read)
{
    const auto name = NameOf(folder, path);
    if (const auto known = s_Loaded.find(name); known != s_Loaded.end())
        return known->second;
    const auto file = Find(folder, path, endings);
    if (file.empty())
        return nullptr;
    s_Loaded[name]; // missing, as long as it is being read, to itself, and for good if it's broken
    try
    {
        s_Loaded[name] = read(file);
    }
    catch (const std::exception& error)
    {
        Log::Error(error.what());
    }
    return s_Loaded[name];
}

void Resources::FreeUnused()
{
    std::erase_if(s_Loaded, [](const auto& loaded) { return loaded.second.use_count() == 1; });
}

void Resources::ReadSettings(const std::filesystem::path& file, const Type& type, void* settings)
{
    const DataReader reader;
    reader.Read(*DataNode::ReadFile(file), type, settings);
    if (const auto* values = s_Overrides ? s_Overrides->Find(file.stem().string()) : nullptr)
        reader.Read(*values, type, settings);
}

std::shared_ptr<const std::string> AssetKind<std::string>::Read(const std::filesystem::path& file)
{
    return std::make_shared<const std::string>(ReadFile(file));
}
