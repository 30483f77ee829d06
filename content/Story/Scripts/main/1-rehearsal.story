# The dress rehearsal, in which the troupe tries every trick of its theatre.

story Main_0101_03_02_00_00  通しげいこ
summary 灯台へむかう前の夜、一座は、はじめての通しげいこをする。
summary 見覚えのないフィルムに、だれも知らない六人目がうつっていた。

@scene 劇場
@music 20
@story_voice Stage 1
(title LL): 通しげいこ/[f 1]％％％　星をさがす旅　％％％[f]
@enter アカネ left
@enter アオイ right
@effect アカネ ぴょん
アカネ (smile): [play_voice アカネ 1][u]さん、{幕|まく}が上がるよ！[play_se 270]
アオイ (life=2): 灯台へ行く前に、{仕掛|しか}けをぜんぶ試します。
アオイ (more calm): ぜんぶ、です。ひとつ残らず。
@leave all
@background 港
@scroll 3
(caption auto): [w 0.08]第一場。一座は港を旅立つ。
@wipe_out
---
@background 草原
@scale_bg 1.3,1.3
@wipe_in
@zoom_bg 0,0 1.07,1.07 1
(sign L): 第二場　嵐の草原
@sound 214
@fade_in 0.6 white
@effect_bg 雨 loop
ミドリ (horn): こちら天井うらのミドリ！[shake_bg]雨よーし、かみなりよーし！[repeat_se 275 0.8]
@stop_sound
@reset_bg
@enter アオイ centre dizzy
@effect アオイ ぶるぶる
アオイ (dizzy shout L): [stop_bgm]だれが本物の水を/使えと言いましたか！
@colour_bg #ffffff
@fade_out_bg keep
---
@enter アオイ right sad
@enter ミドリ left
@background 劇場
@fade_in_bg white
ミドリ (wink life=2): [play_bgm 20]だって、そのほうが{本物っぽい|[UD]}でしょ？[play_swf おんぷ 0 1 0 0 0 0 1 0]
@move_balloon 0,-8 0.1
@move_balloon 0,0 0.1
ミドリ (retort wow): あっ、バケツもう一個あった！
@enter アカネ centre wow
@enter コハク left2 worried
@enter スミレ right2 calm
@enter 稽古人形 centre2
@sound 212
@effect アオイ あせ
ミドリ+アオイ (wow shout XL): あぶなーい！
@leave ミドリ アオイ コハク スミレ 稽古人形
@voice アカネ 3
@scale アカネ 1.1,0.95 0.1
@move アカネ 0,50 0.2
アカネ (dizzy whisper S): ……主役は、頭でバケツを受けても、泣かないのです……。
@stop_voice
@enter アカネ left
@enter コハク right
@blur_bg 4
コハク (smile): はい、タオル。つぎの場面は、どれにしましょうか、[u]さん。
= menu
@face アカネ normal
コハク: 見たいものを選んでね。
? 光の魔法を見る -> magic
? 野外の場面を見る -> outdoors
? 倉庫のフィルムを見る -> film

= magic
@leave アカネ
@enter コハク centre calm pose=1
@light Adv_Footlights
@effect コハク きらきら loop behind
コハク (calm): ともれ、ともれ、[add_sprite コハク Adventure/stardust -150 -20 1 1]{[i Adventure/txt_star]|ほし}のかけら。
@enter コハク left smile pose=1
@remove_sprite centre
@object コハク Dancer at=250,-30 scale=0.9,0.9
コハク (smile): 光でできた踊り子さん。さわると消えちゃうの。
@light off
@sprite コハク Adventure/stardust 150,-20
コハク (sad): ……ほらね。[remove_sprite コハク]本物の星なら、消えないのに。
? もうひとつ見る -> menu
? フィルムを回す -> film

= outdoors
@fade_out
---
@leave all
@bars off
@cutscene Adv_0001 0.6 black preload
@wait_cutscene
---
@bars on
(caption): 五人がならぶと、草原も舞台になった。
@fade_out 0.3
@stop_cutscene
---
-> reel

= film
@fade_out
---
= reel
@leave all
@reset_bg
@background 映写室
@fade_in
@silence
@enter ゲンゾウ right
@repeat_sound 112 0.25
ゲンゾウ: 倉庫の底から出てきた一本じゃ。[a 用語 夢のフィルム]わしにも、覚えがなくてのう。
@stop_sound
@leave all
@header off
@footer off
@show_bg off
@movie Adventure/FirstFilm
@wait 3
---
@wait 3.5
(caption auto): この劇場だ。空が、星で満員だ。
@wait 3.3
(caption auto): 星がのぼり、幕が上がる。
@header on
@footer on
@background 劇場
@music 22
@enter ステラ centre smile
@monotone #ffd9a0 #ffe0b0
@arrow off
@fade_message
(narrate bottom): セピア色の舞台のまんなかで、/知らないピノが、おじぎをしていた。
@arrow on
@monotone #ffd9a0 #ffe0b0
@zoom 320,640 1.2,1.2 1
ステラ (smile as=？？？): [play_story_voice Stage 3][fade_message]この幕が、ずっと下りなければ、いいのにね。
@vanish ステラ
@zoom 320,568 1,1
---
@leave all
(letter right): フィルムの缶には、こうあった。/「[c 1]初演のけいこ[c]。出演、[c 3]六名[c]」/あて先　最後まで見てくれる人
@background 楽屋
@enter アカネ left worried
@enter スミレ right
@appear スミレ
@nothing
スミレ (think calm): 六名、か。アタシたちは五人。……数えまちがいじゃなさそうだね。
アカネ (worried): あの子、わたしの立ち位置にいた。なのに、名前が出てこないの。
スミレ (smile): 灯台に行けば、何かわかるさ。今夜はもう、幕にしよう。
@leave all
@jump curtain
---

= curtain
@background 空っぽの空
@effect_bg 流れ星
(screen): その夜、星のない空を、/摘まれた星がひとつ、/灯台のむこうへ運ばれていった。
