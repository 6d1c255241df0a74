#include "engine/model/Skeleton.h"

#include "engine/base/TypeOf.h"
#include "engine/model/ModelData.h"
#include "engine/scene/DataReader.h"

static constexpr std::string_view RIGHT = "Right";
static constexpr std::string_view LEFT = "Left";

static std::string OtherSide(const std::string& name)
{
    if (name.starts_with(RIGHT))
        return std::string(LEFT) + name.substr(RIGHT.size());
    return name.starts_with(LEFT) ? std::string(RIGHT) + name.substr(LEFT.size()) : name;
}

static Skeleton Read(const DataNode& data)
{
    data.Expect(DataNode::Kind::Map);
    Skeleton skeleton;
    for (std::size_t i = 0; i < data.Keys.size(); ++i)
    {
        Skeleton::Bone bone{data.Keys[i]};
        DataReader().Read(data.Items[i], TypeOf<Skeleton::Bone>(), &bone);
        bone.Parent = skeleton.Find(bone.On).value_or(-1);
        if (bone.Parent < 0 && !bone.On.empty())
            data.Items[i].Fail("There is no bone '" + bone.On + "' before this one");
        skeleton.Bones.push_back(bone);
    }
    for (auto& bone : skeleton.Bones)
        bone.Mirror = skeleton.Find(OtherSide(bone.Name)).value_or(*skeleton.Find(bone.Name));
    return skeleton;
}

const Skeleton& Skeleton::Shared()
{
    static const Skeleton s_Shared = Read(*ReadModelData("settings", "Skeleton"));
    return s_Shared;
}

std::optional<int> Skeleton::Find(std::string_view name) const
{
    const auto found = std::ranges::find(Bones, name, &Bone::Name);
    return found == Bones.end() ? std::nullopt : std::optional(static_cast<int>(found - Bones.begin()));
}
