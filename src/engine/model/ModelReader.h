#pragma once

#include "engine/model/Model.h"
#include "engine/model/ModelPart.h"
#include "engine/scene/DataNode.h"

#include <unordered_map>

/// Builds one model from its list of parts.
class ModelReader
{
public:
    /// Raises ParseError with file and line when a part is broken.
    Model Read(const DataNode& parts);

private:
    /// What a part has from those around it, and adds itself.
    struct Context
    {
        glm::mat4 Place{1};
        std::string Of;
        std::map<std::string, std::string> Paint;
        int Bone = 0;
        std::optional<bool> IsSolid;
        bool IsSeen = true;
    };

    const ModelPart& PartOf(const DataNode& node);
    Context Within(Context outer, const DataNode& node);

    void AddCopies(const DataNode& node, const Context& outer);
    void Add(const DataNode& node, const Context& context);
    void AddModel(const DataNode& node, const Context& context);
    void AddSolid(const DataNode& node, std::span<const glm::vec3> points, const Context& context);
    void AddFell(const DataNode& node, const Context& context);
    void AddFace(const Solid::Face& face, int material, int bone, glm::vec2 heights, float bevel);

    /// The place of a material among the model's, where it's added when it's new.
    int Use(const DataNode& node, const std::string& material);

    Model m_Model;
    std::unordered_map<const DataNode*, ModelPart> m_Parts;
    std::unordered_map<std::string, std::shared_ptr<const DataNode>> m_Files;
    std::vector<std::string> m_Open; ///< the models that the present part lies in
};
