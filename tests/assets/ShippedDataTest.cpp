#include "engine/scene/ComponentClass.h"
#include "engine/scene/DataReader.h"
#include "engine/scene/SceneFixture.h"
#include "engine/scene/Template.h"

#include <set>

/// Checks all that ships. It finds the files by itself, so that a new one needs no line here.
class ShippedDataTest : public SceneFixture
{
protected:
    using Path = std::filesystem::path;

    /// What data says of components: the names of their fields, by the path of the object and the class.
    using GivenFields = std::map<std::pair<std::string, std::string>, std::set<std::string_view>>;

    ShippedDataTest() { Resources::AddFolder("assets"); }

    static std::vector<Path> FilesIn(const Path& folder)
    {
        std::vector<Path> files;
        for (const auto& entry : std::filesystem::recursive_directory_iterator(folder))
            if (entry.is_regular_file())
                files.push_back(entry.path());
        return files;
    }

    /// Lets a new object run for a moment, then ends it; gives the errors that this brought.
    std::string ErrorsOf(const std::function<void()>& make)
    {
        Guard(nullptr, make);
        RunFrames(2);
        Frame::Quit();
        std::string errors;
        for (const auto& message : std::exchange(m_Log, {}))
            if (message.Type != LogType::Log && message.Type != LogType::Warning)
                errors += message.Text + "\n";
        return errors;
    }

    /// Adds what an object and all below it say, and what the templates say that they come from.
    static void AddFields(GivenFields& fields, const DataNode& object, const std::string& path)
    {
        if (const auto* sources = object.Find("template"))
            for (const auto& source : sources->Each())
                AddFields(fields, *DataNode::ReadFile("assets/templates/" + source.Text + ".yaml"), path);
        const auto& components = object.Get("components", DataNode::Kind::Map);
        for (std::size_t i = 0; i < components.Items.size(); ++i)
        {
            const auto& given = components.Items[i];
            const auto& type = ComponentClass::Find(components.Keys[i])->Description;
            auto& names = fields[{path, components.Keys[i]}];
            for (const auto& key : given.Keys)
                names.insert(DataReader::FindField(given, type, key).Name);
        }
        for (const auto& child : object.Get("children", DataNode::Kind::List).Items)
            AddFields(fields, child, path + "/" + child.Find(child.Find("name") ? "name" : "template")->Text);
    }

    static GivenFields FieldsIn(const Path& file)
    {
        const auto data = DataNode::ReadFile(file);
        GivenFields fields;
        for (const auto& root : data->Each())
            AddFields(fields, root, "");
        return fields;
    }

    /// Whether a value is a reference or an asset, or may hold some.
    static bool HoldsReferences(const Type& type)
    {
        const bool isAsset = type.Is == Type::Kind::Scalar && !type.ToText;
        return isAsset || type.Is == Type::Kind::Reference || (type.Element && HoldsReferences(type.Element()));
    }
};

TEST_F(ShippedDataTest, EverySceneAndTemplateLoadsWithoutAnError)
{
    for (const auto& file : FilesIn("assets/scenes"))
        EXPECT_EQ(ErrorsOf([&] { Scenes::Load(file.lexically_relative("assets/scenes").replace_extension()); }), "")
            << file;
    for (const auto& file : FilesIn("assets/templates"))
        EXPECT_EQ(ErrorsOf([&] { Template(file).Instantiate(); }), "") << file;
}

TEST_F(ShippedDataTest, EveryReferenceOfTheGamesComponentsIsGiven)
{
    std::set<std::string, std::less<>> engineClasses; // their references may be left out
    for (const auto& file : FilesIn("src/engine"))
        engineClasses.insert(file.stem());

    for (const auto* folder : {"assets/scenes", "assets/templates"})
        for (const auto& file : FilesIn(folder))
            for (const auto& [component, given] : FieldsIn(file))
                for (const auto& field : ComponentClass::Find(component.second)->Description.Fields)
                    if (HoldsReferences(field.Holds()) && !engineClasses.contains(field.Class) &&
                        !given.contains(field.Name))
                        ADD_FAILURE() << file << ": " << component.first << " needs " << field.Name << ", or none";
}
