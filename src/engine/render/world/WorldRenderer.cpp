#include "engine/render/world/WorldRenderer.h"

#include "engine/model/Model.h"
#include "engine/render/Display.h"
#include "engine/render/Graphics.h"
#include "engine/render/Screen.h"
#include "engine/render/Texture.h"
#include "engine/scene/DataNode.h"
#include "engine/scene/Time.h"

#include <epoxy/gl.h>

static constexpr int PICTURE_SAMPLES = 4;
static constexpr Colour CLEAR{0, 0, 0, 0};
static constexpr glm::ivec2 WARM_UP_SIZE(16, 16);

WorldRenderer& WorldRenderer::Shared()
{
    static std::unique_ptr<WorldRenderer> s_Shared;
    static int s_Display = 0;
    if (!Display::Number())
        throw InvalidOperation("The world can't be drawn without a display");
    if (s_Display != Display::Number())
        s_Shared.reset(new WorldRenderer);
    s_Display = Display::Number();
    return *s_Shared;
}

/// A block of one material, on top of which there is a floor.
static Asset<Model> MakeBlock(const std::string& material)
{
    const auto parts = DataNode().Parse("[{of: " + material + ", box: [5, 5, 5], at: [0, -2.5, 0]}]");
    return std::make_shared<const Model>(Model::Read(parts));
}

// A driver takes its time whenever it first meets a shader in a new state, so each step draws one thing more.
WorldRenderer::WorldRenderer()
{
    const auto drawing = std::make_shared<WorldDrawing>();
    drawing->Light = Resources::Load<Lighting>("Studio");
    const auto add = [&](auto change) {
        m_WarmUp.Add([=, this] {
            change(*drawing);
            DrawOn(InsetOf(WARM_UP_SIZE), {&*drawing, 1}, WARM_UP_SIZE, Graphics::Samples, CLEAR);
        });
    };
    add([](auto& seen) { seen.AddFacing({0, 0, 5}, 1, 0, {}); });
    add([](auto& seen) {
        const Picture blank{20, 10, std::vector<uint8_t>(800)};
        seen.Signs.push_back({std::make_shared<Texture>(blank), seen.Sprites});
    });
    for (const auto* material : {"white", "quay"}) // without a pattern, and with one
        for (const float opacity : {1.0f, 0.5f})
            add([=, block = MakeBlock(material)](auto& seen) {
                seen.Models.push_back(
                    {.Shape = block, .Bones = {glm::mat4(1)}, .Tint = {1, 1, 1, opacity}, .CastsShadow = true});
            });
    add([](auto& seen) { seen.Models.front().Highlight = Colour(); });

    constexpr float HALF_SIDE = 2.5f; // gives ten cells of light: some drivers treat powers of two apart
    const Setting place{
        MakeBlock("quay"), drawing->Light, glm::vec3(-HALF_SIDE), glm::vec3(HALF_SIDE), {.WaterLevel = 0}};
    const auto stage = std::make_shared<Stage>(place);
    m_WarmUp.Add([=, this] { m_Painter.Prepare(&*stage); });
    for (const float lamp : {0, 1})
    {
        add([=](auto& seen) {
            seen.Scenery = stage;
            seen.Lamp.Amount = glm::vec3(lamp);
            seen.Eye[3] = {0, 1, 50, 1}; // from where only sky and water are in view
        });
        add([](auto& seen) { seen.Eye[3] = {0, 1, -5, 1}; });
    }
}

bool WorldRenderer::Prepare(Stage* stage, double seconds)
{
    const bool isDone =
        m_Painter.Prepare(nullptr, seconds) && m_WarmUp.GoOn(seconds) && m_Painter.Prepare(stage, seconds);
    Display::Frame().Bind();
    return isDone;
}

void WorldRenderer::Draw(std::span<const WorldDrawing> drawings, const Colour& background)
{
    FreeInsets();
    const auto& frame = Display::Frame();
    const glm::ivec2 size(Screen::Size);
    if (size == frame.Size && Graphics::Samples == 0)
        return m_Painter.Draw(drawings, frame, background);
    DrawOn(m_Whole, drawings, size, Graphics::Samples, background).CopyTo(frame.Id(), frame.Size);
    frame.Bind();
}

void WorldRenderer::DrawInset(const WorldDrawing& drawing, const Area& area, const Area& visible, const Colour& tint)
{
    const auto& frame = Display::Frame();
    const auto size = glm::max(glm::ivec2(area.Size()), 1);
    const auto& pixels = DrawOn(InsetOf(size), {&drawing, 1}, size, Graphics::Samples, CLEAR);

    const glm::ivec2 corner(visible.Min);
    const glm::ivec2 extent(visible.Size());
    const auto toFrame = [&](glm::vec2 pixel) { return pixel / glm::vec2(frame.Size) * 2.0f - 1.0f; };
    frame.Bind();
    glEnable(GL_SCISSOR_TEST);
    glScissor(corner.x, corner.y, extent.x, extent.y);
    BindTexture(TextureUnit::Picture, GL_TEXTURE_2D, pixels.Colours());
    m_Copy.Use();
    m_Copy.Set("u_Area", glm::vec4(toFrame(area.Min), toFrame(area.Max)));
    m_Copy.Set("u_Colour", glm::vec4(tint.r, tint.g, tint.b, 1) * tint.a);
    m_Copy.DrawSquare();
    glDisable(GL_SCISSOR_TEST);
}

Picture WorldRenderer::TakePicture(std::span<const WorldDrawing> drawings, glm::ivec2 size)
{
    auto picture = DrawOn(InsetOf(size), drawings, size, PICTURE_SAMPLES, CLEAR).Read();
    auto& bytes = picture.Pixels;
    for (std::size_t i = 0; i < bytes.size(); i += 4) // colours are drawn multiplied by their opacity
        for (std::size_t part = i; part < i + 3 && bytes[i + 3] > 0; ++part)
            bytes[part] = static_cast<uint8_t>(std::min(bytes[part] * 255 / bytes[i + 3], 255));
    Display::Frame().Bind();
    return picture;
}

void WorldRenderer::FreeInsets()
{
    std::erase_if(m_Insets, [](const Sheet& sheet) { return Time::Frame - sheet.LastFrame > 1; });
}

WorldRenderer::Sheet& WorldRenderer::InsetOf(glm::ivec2 size)
{
    FreeInsets();
    auto sheet = std::ranges::find(m_Insets, size, [](const Sheet& each) { return each.Pixels.Size; });
    if (sheet == m_Insets.end())
        sheet = m_Insets.emplace(sheet);
    sheet->LastFrame = Time::Frame;
    return *sheet;
}

const FrameBuffer& WorldRenderer::DrawOn(Sheet& sheet, std::span<const WorldDrawing> drawings, glm::ivec2 size,
                                         int samples, const Colour& background)
{
    sheet.Pixels.Resize(size, 0);
    if (samples > 0)
        sheet.Sampled.Resize(size, samples);
    m_Painter.Draw(drawings, samples > 0 ? sheet.Sampled : sheet.Pixels, background);
    samples > 0 ? sheet.Sampled.CopyTo(sheet.Pixels.Id(), size) : sheet.Pixels.EndDrawing();
    return sheet.Pixels;
}
