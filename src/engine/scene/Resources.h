#pragma once

#include "engine/base/TypeOf.h"
#include "engine/scene/Asset.h"

#include <filesystem>

/// How assets of a kind are found and read, specialised for each: the FOLDER below `assets/` that holds them, the
/// ENDINGS of their files, and `Read`, which takes a file's path and raises an error when the file is broken.
template <class T> struct AssetKind;

/// The assets, each found by its kind and its path, without folder and ending.
class Resources
{
public:
    /// Looks for assets in a folder before those named earlier.
    static void AddFolder(std::filesystem::path folder);

    /// Lays values over the settings that ship; the file maps the names of settings assets to fields.
    static void OverrideSettings(const std::filesystem::path& file);

    /// An asset; empty when there is none, or when it's broken, which the log tells once.
    template <class T> static Asset<T> Load(std::string_view path)
    {
        using Kind = AssetKind<T>;
        const auto read = [](const std::filesystem::path& file) -> std::shared_ptr<const void> {
            return Kind::Read(file);
        };
        return std::static_pointer_cast<const T>(Load(Kind::FOLDER, path, Kind::ENDINGS, read));
    }

    /// An asset if it is loaded already, else nothing.
    static std::shared_ptr<const void> FindLoaded(std::string_view folder, std::string_view path);

    /// The file of an asset, or an empty path.
    static std::filesystem::path Find(std::string_view folder, std::string_view path,
                                      std::span<const std::string_view> endings);

    /// Forgets the assets that nobody holds.
    static void FreeUnused();

private:
    template <class T> friend struct AssetKind;
    using Reader = std::shared_ptr<const void> (*)(const std::filesystem::path& file);

    static std::shared_ptr<const void> Load(std::string_view folder, std::string_view path,
                                            std::span<const std::string_view> endings, Reader read);
    static void ReadSettings(const std::filesystem::path& file, const Type& type, void* settings);
};

/// Texts.
template <> struct AssetKind<std::string>
{
    static constexpr std::string_view FOLDER = "texts";
    static constexpr std::string_view ENDINGS[] = {".txt"};
    static std::shared_ptr<const std::string> Read(const std::filesystem::path& file);
};

/// Settings: any record with described members.
template <DescribedClass T> struct AssetKind<T>
{
    static constexpr std::string_view FOLDER = "settings";
    static constexpr std::string_view ENDINGS[] = {".yaml"};
    static std::shared_ptr<const T> Read(const std::filesystem::path& file)
    {
        auto settings = std::make_shared<T>();
        Resources::ReadSettings(file, TypeOf<T>(), settings.get());
        return settings;
    }
};

/// Data names an asset by its path, and none as `none`.
template <class T> struct TextForm<Asset<T>>
{
    static bool Read(std::string_view path, Asset<T>& asset)
    {
        const bool isNone = path == "none";
        asset = isNone ? Asset<T>() : Resources::Load<T>(path);
        return asset || isNone;
    }
};

template <class T> struct TypeMaker<Asset<T>>
{
    static Type Make()
    {
        auto type = MakeType<Asset<T>>(Type::Kind::Scalar);
        type.Name = AssetKind<T>::FOLDER;
        type.Name.remove_suffix(1); // one of the texts is a text
        return type;
    }
};
