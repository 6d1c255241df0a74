/*
 * Measures the making of objects from YAML assets in two ways. CopyTemplate instantiates a
 * template 1,000 times and is compared with BuildInCode, which sets up the same objects by hand;
 * LoadInBackground runs frames during a scene load and reports the longest one. AssetFolder writes
 * the assets into a temporary folder, which has to be filled before anything is loaded from it.
 */
#include "Comparison.h"
#include "engine/base/Clock.h"
#include "engine/scene/ComponentClass.h"
#include "engine/scene/Frame.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Template.h"

#include <fstream>
#include <thread>

static constexpr int OBJECT_COUNT = 1'000;

/// A component with a few fields of the usual kinds.
class Sign : public Component
{
public:
    std::string m_Text;
    int m_Size = 0;
    float m_Opacity = 1;
    glm::vec3 m_Offset{0};
    Ref<SceneObject> m_Post;

    DESCRIBE_AFTER(Component, Sign, m_Text, m_Size, m_Opacity, m_Offset, m_Post)
};
COMPONENT(Sign)

/// A folder of assets that lasts as long as the benchmark.
struct AssetFolder
{
    // The process id keeps apart two runs at the same time. Benchmarks in one process share the
    // path one after another, each writing its files anew.
    AssetFolder() : Path(std::filesystem::temp_directory_path() / ("skarnfell-bench-" + std::to_string(getpid())))
    {
        Resources::AddFolder(Path);
    }
    ~AssetFolder() { std::filesystem::remove_all(Path); }

    void Write(const std::string& file, std::string_view text) const
    {
        std::filesystem::create_directories((Path / file).parent_path());
        // The temporary stream closes at the end of the statement, so the text is complete before
        // anything loads it.
        std::ofstream(Path / file) << text;
    }

    std::filesystem::path Path;
};

// BuildInCode repeats these values and this tree, so a change here must be made there too.
static constexpr std::string_view SIGN = "name: Sign\n"
                                         "components: {Sign: {text: Beware, size: 28, opacity: 0.5, m_Post: Post}}\n"
                                         "children: [{name: Post, position: [1, 2, 3]}]\n";

static void CopyTemplate(benchmark::State& state)
{
    const AssetFolder folder;
    folder.Write("templates/Sign.yaml", SIGN);
    const auto sign = Resources::Load<Template>("Sign");
    for (auto _ : state)
    {
        const auto parent = SceneObject::Create("parent");
        for (int i = 0; i < OBJECT_COUNT; ++i)
            sign->Instantiate(parent);
        // Clearing the scene is left out of the time, and each round starts without the objects of
        // the last.
        state.PauseTiming();
        Frame::Quit();
        state.ResumeTiming();
    }
}

static void BuildInCode(benchmark::State& state)
{
    for (auto _ : state)
    {
        const auto parent = SceneObject::Create("parent");
        for (int i = 0; i < OBJECT_COUNT; ++i)
        {
            const auto object = SceneObject::Create("Sign", parent);
            const auto sign = object->Add<Sign>();
            sign->m_Text = "Beware";
            sign->m_Size = 28;
            sign->m_Opacity = 0.5f;
            sign->m_Post = SceneObject::Create("Post", object);
            sign->m_Post->LocalPosition = {1, 2, 3};
        }
        state.PauseTiming();
        Frame::Quit();
        state.ResumeTiming();
    }
}

static const Comparison TEMPLATES("1,000 objects from a template", 3, CopyTemplate, BuildInCode);

/// Loads a scene of 10,000 objects while frames go on, over one as large; reports the longest frame in milliseconds.
static void LoadInBackground(benchmark::State& state)
{
    const AssetFolder folder;
    folder.Write("templates/Sign.yaml", SIGN);
    std::string scene;
    for (int i = 0; i < OBJECT_COUNT; ++i)
    {
        scene += "- name: Street\n  children:\n";
        for (int k = 0; k < 4; ++k)
            scene += "  - {name: Corner, template: Sign, components: {Sign: {text: Look out}}}\n";
    }
    folder.Write("scenes/Town.yaml", scene);
    double longest = 0;
    // One load per iteration; longest spans them all, so a single slow frame in any of them
    // decides the result.
    for (auto _ : state)
        for (auto load = Scenes::LoadInBackground("Town"); load;)
        {
            const double start = Clock::Seconds();
            Frame::Run(1.0 / 60);
            if (load->IsDone())
                load.reset(); // the game lets go of it within a frame, too
            longest = std::max(longest, Clock::Seconds() - start);
            std::this_thread::sleep_for(std::chrono::milliseconds(1)); // else the system takes its time within a frame
        }
    Frame::Quit();
    state.counters["longest_frame_ms"] = longest * 1000;
}
// The limit stands in the name alone: main judges only what a Comparison has registered.
BENCHMARK(LoadInBackground)
    ->Name("a background load (longest frame: at most 4 ms)")
    ->Unit(benchmark::kMillisecond)
    ->Iterations(3); // the later ones replace a scene as large
